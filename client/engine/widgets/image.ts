import { type Container, NineSliceSprite, Sprite, type Texture, TilingSprite } from 'pixi.js';
import { Node } from '../display/node.ts';
import { findPicture, isReleased, loadPicture, sourceOf } from '../load/pictures.ts';
import { Disc } from './disc.ts';

/** Shows a picture by its path, at its natural size or stretched to the node's. */
export class Image extends Node {
  private path = '';
  private fallback = '';
  private picture: Texture | null = null;
  private grid = '';
  private isCutRound = false;
  /** The sprite is never replaced, because a mask may refer to it. */
  private readonly sprite = new Sprite();
  /** Stands in for the sprite when the picture is sliced, tiled or round. */
  private shaped: NineSliceSprite | TilingSprite | Disc | null = null;

  constructor() {
    super();
    this.draw(this.sprite);
  }

  /** The picture's path. An empty skin draws nothing, but an image with a set size can still take taps. */
  get skin(): string {
    return this.path;
  }
  set skin(path: string) {
    if (path === this.path) this.renewPicture();
    else {
      this.path = path;
      this.updatePicture();
    }
  }

  /** The picture to show while `skin` is empty, loading or missing. */
  get defaultSkin(): string {
    return this.fallback;
  }
  set defaultSkin(path: string) {
    if (path === this.fallback) return;
    this.fallback = path;
    if (!this.isLoaded) this.updatePicture();
  }

  /** The nine-slice borders as "top,right,bottom,left". A fifth value of 1 tiles the picture instead. */
  get sizeGrid(): string {
    return this.grid;
  }
  set sizeGrid(grid: string) {
    if (grid === this.grid) return;
    this.grid = grid;
    this.resetShape();
  }

  /** Shows only the circle inside the picture. */
  get isRound(): boolean {
    return this.isCutRound;
  }
  set isRound(isRound: boolean) {
    this.isCutRound = isRound;
    this.resetShape();
  }

  /** Whether the picture in `skin` has loaded and is shown. */
  get isLoaded(): boolean {
    return !!this.path && !!this.picture && findPicture(this.path) === this.picture;
  }

  override renewPictures(): void {
    super.renewPictures();
    this.renewPicture();
  }

  /** The picture's original width, including the transparent edges that the atlas trims. */
  get sourceWidth(): number {
    return this.picture ? this.part(this.picture).orig.width : 0;
  }

  get sourceHeight(): number {
    return this.picture ? this.part(this.picture).orig.height : 0;
  }

  protected override naturalWidth(): number {
    return this.picture ? this.sourceWidth : super.naturalWidth();
  }

  protected override naturalHeight(): number {
    return this.picture ? this.sourceHeight : super.naturalHeight();
  }

  /** The part of the texture to show. Buttons override it to pick a state. */
  protected part(picture: Texture): Texture {
    return picture;
  }

  private resetShape(): void {
    this.shaped?.destroy();
    this.shaped = null;
    this.redraw();
  }

  protected redraw(): void {
    const texture = this.picture && this.part(this.picture);
    // A sliced sprite is costly to create, and the health bars of a fight change their pictures all the time.
    if (texture && this.shaped instanceof NineSliceSprite) this.shaped.texture = texture;
    else {
      this.shaped?.destroy();
      this.shaped = texture && this.shapeOf(texture);
    }
    this.draw(this.shaped ?? this.sprite);
    if (texture && !this.shaped) this.sprite.texture = texture;
    this.sprite.visible = !!texture;
    if (this.picture) this.onResized(this.width, this.height);
    this.sizeChanged();
  }

  private shapeOf(texture: Texture): NineSliceSprite | TilingSprite | Disc | null {
    if (this.isCutRound) return new Disc(texture);
    if (!this.grid) return null;
    const [topHeight, rightWidth, bottomHeight, leftWidth, isTiled] = this.grid.split(',').map(Number);
    if (isTiled) return new TilingSprite({ texture });
    return new NineSliceSprite({ texture, topHeight, rightWidth, bottomHeight, leftWidth });
  }

  protected override onResized(width: number, height: number): void {
    if (this.shaped) this.shaped.setSize(width, height);
    else if (this.picture) this.sprite.setSize(width, height);
  }

  protected override onDestroy(): void {
    for (const each of [this.sprite, this.shaped] as (Container | null)[]) if (each && !each.parent) each.destroy();
    if (this.picture) sourceOf(this.picture).removeUser();
    this.picture = null;
  }

  private renewPicture(): void {
    if (this.picture && isReleased(this.picture)) void this.loadAndShow(this.path);
  }

  private updatePicture(): void {
    const { path, fallback } = this;
    const known = findPicture(path || fallback);
    this.show(known ?? findPicture(fallback) ?? null);
    if (!known && (path || fallback)) void this.loadAndShow(path);
  }

  private async loadAndShow(path: string): Promise<void> {
    // A button without its picture could not be tapped, and perhaps its screen not be left.
    const own = path ? await loadPicture(path, true) : undefined;
    const picture = own ?? (this.fallback ? await loadPicture(this.fallback) : undefined);
    // The skin may have changed during the load.
    if (picture && !this.destroyed && this.path === path) this.show(picture);
  }

  private show(picture: Texture | null): void {
    if (picture === this.picture) return;
    if (picture) sourceOf(picture).addUser();
    if (this.picture) sourceOf(this.picture).removeUser();
    this.picture = picture;
    this.redraw();
    if (picture) this.emit('loaded');
  }
}
