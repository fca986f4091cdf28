import { Sprite, Texture } from 'pixi.js';
import { clock } from '../core/clock.ts';
import { type Callback, call } from '../core/handler.ts';
import { Node } from '../display/node.ts';
import { loader } from '../load/loader.ts';
import { type Atlas, findPicture, isReleased, loadPicture } from '../load/pictures.ts';
import { Playhead } from './playhead.ts';

/** A flip-book animation of an atlas's pictures or of a list of paths. */
export class FrameAnimation extends Node {
  loop = false;
  /** Starts playing as soon as the pictures have loaded. */
  autoPlay = false;

  private from: string | readonly string[] = '';
  private pictures: readonly Texture[] = [];
  private readonly sprite = new Sprite(Texture.EMPTY);
  private shownPicture = Texture.EMPTY;
  private readonly head = new Playhead(
    this,
    position => this.show(position),
    () => this.finish(),
  );
  /** The play or stop request to run once the pictures have loaded. */
  private pendingAction: (() => void) | null = null;
  private hasLoaded = false;

  constructor() {
    super();
    this.draw(this.sprite);
  }

  get source(): string | readonly string[] {
    return this.from;
  }
  set source(value: string | readonly string[]) {
    if (value !== this.from) this.load(value);
  }

  /** How long each picture shows, in ms. Setting 0 restores the default of 50. */
  get interval(): number {
    return this.head.interval;
  }
  set interval(ms: number) {
    this.head.interval = ms || 50;
  }

  get index(): number {
    return Math.min(Math.floor(this.head.position), Math.max(0, this.count - 1));
  }

  get count(): number {
    return this.pictures.length;
  }

  get isLoaded(): boolean {
    return this.hasLoaded;
  }

  get isPlaying(): boolean {
    return this.head.isPlaying || !!this.pendingAction;
  }

  load(source: string | readonly string[], done?: Callback<[FrameAnimation]>): void {
    this.from = source;
    this.hasLoaded = false;
    const here = findPictures(source);
    if (here) this.onLoaded(here, done);
    else {
      void loadAll(source).then(pictures => {
        if (!this.destroyed && this.from === source) this.onLoaded(pictures, done);
      });
    }
  }

  /** Plays from a frame, restarting if needed. Emits 'complete' and 'stopped' at the end, even without pictures. */
  play(from = 0, loop = this.loop): void {
    this.whenLoaded(() => this.run(from, loop, 1));
  }

  /** Plays backwards from the current picture to the first. */
  playBack(): void {
    this.whenLoaded(() => this.run(this.head.position || this.count, false, -1));
  }

  /** Stops on the given picture, by default the current one. */
  stop(index = this.index): void {
    this.whenLoaded(() => {
      this.head.stop();
      this.head.position = index;
      this.show(index);
      this.emit('stopped');
    });
  }

  override renewPictures(): void {
    super.renewPictures();
    if (this.pictures.some(isReleased)) void this.reload(this.from);
  }

  /** Stops, and unloads the source. */
  clear(): void {
    this.head.stop();
    this.pendingAction = null;
    this.from = '';
    this.pictures = [];
    this.hasLoaded = false;
    this.sprite.texture = this.shownPicture = Texture.EMPTY;
    this.sizeChanged();
  }

  protected override naturalWidth(): number {
    return this.pictures[0]?.orig.width ?? super.naturalWidth();
  }

  protected override naturalHeight(): number {
    return this.pictures[0]?.orig.height ?? super.naturalHeight();
  }

  protected override onResized(width: number, height: number): void {
    const first = this.pictures[0]?.orig;
    if (first) this.sprite.scale.set(width / first.width, height / first.height);
  }

  protected override onDestroy(): void {
    this.head.stop();
  }

  private async reload(source: string | readonly string[]): Promise<void> {
    const pictures = await loadAll(source);
    if (this.destroyed || this.from !== source) return;
    this.pictures = pictures;
    this.show(this.head.position);
  }

  private whenLoaded(act: () => void): void {
    if (this.hasLoaded || !this.from) act();
    else {
      // The running animation is the previous source's, so stop it without emitting its end.
      this.head.stop();
      this.pendingAction = act;
    }
  }

  private onLoaded(pictures: readonly Texture[], done?: Callback<[FrameAnimation]>): void {
    this.pictures = pictures;
    this.head.length = this.count;
    this.hasLoaded = true;
    this.sizeChanged();
    this.show(this.head.position);
    this.emit('loaded');
    call(done, this);
    const { pendingAction: wanted } = this;
    this.pendingAction = null;
    if (wanted) wanted();
    else if (this.autoPlay && !this.head.isPlaying) this.play();
  }

  private run(from: number, loop: boolean, direction: 1 | -1): void {
    if (this.count) this.head.play(from, this.count, loop, direction);
    // With no pictures, still emit the end on the next frame for those who wait for it.
    else if (!loop) clock.after(0, this, this.finish);
  }

  private show(position: number): void {
    const picture = this.pictures[Math.min(Math.floor(position), this.count - 1)];
    if (!picture || picture === this.shownPicture) return;
    this.sprite.texture = this.shownPicture = picture;
  }

  private finish(): void {
    this.emit('complete');
    this.emit('stopped');
  }
}

const atlasPictures = new WeakMap<Atlas, readonly Texture[]>();

function picturesOf(atlas: Atlas): readonly Texture[] {
  if (!atlasPictures.has(atlas)) atlasPictures.set(atlas, [...atlas.values()]);
  return atlasPictures.get(atlas)!;
}

/** The pictures of an animation in playing order, if all are loaded. */
export function findPictures(source: string | readonly string[]): readonly Texture[] | undefined {
  if (typeof source === 'string') {
    const atlas = loader.get<Atlas>(source);
    return atlas ? picturesOf(atlas) : source ? undefined : [];
  }
  const found = source.map(findPicture);
  return found.every(picture => !!picture) ? found : undefined;
}

async function loadAll(source: string | readonly string[]): Promise<readonly Texture[]> {
  if (typeof source === 'string') return [...((await loader.file<Atlas>(source, 'atlas'))?.values() ?? [])];
  return (await Promise.all(source.map(path => loadPicture(path)))).filter(picture => !!picture);
}
