import { Sprite, Texture } from 'pixi.js';
import { clock } from '../core/clock.ts';
import { type Callback, call } from '../core/handler.ts';
import { Node } from '../display/node.ts';
import { loader } from '../load/loader.ts';
import { type Atlas, findPicture, isGone, loadPicture } from '../load/pictures.ts';
import { Playhead } from './playhead.ts';

/** Pictures shown one after the other: an atlas in its own order, or a list of paths. */
export class FrameAnimation extends Node {
  loop = false;
  /** Starts as soon as the pictures are there. */
  autoPlay = false;

  private from: string | readonly string[] = '';
  private pictures: readonly Texture[] = [];
  private readonly sprite = new Sprite(Texture.EMPTY);
  private readonly head = new Playhead(
    position => this.show(position),
    () => this.finish(),
  );
  /** What was asked for before the pictures came. */
  private wanted: (() => void) | null = null;
  private isHere = false;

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

  /** Ms a picture; 0 is the usual pace. */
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
    return this.isHere;
  }

  get isPlaying(): boolean {
    return this.head.isPlaying || !!this.wanted;
  }

  load(source: string | readonly string[], done?: Callback<[FrameAnimation]>): void {
    this.from = source;
    this.isHere = false;
    const here = findAll(source);
    if (here) this.arrive(here, done);
    else {
      void bringAll(source).then(pictures => {
        if (!this.destroyed && this.from === source) this.arrive(pictures, done);
      });
    }
  }

  /** Starts anew, also while playing. Once through, it tells 'complete' and 'stopped', even if there is nothing to show. */
  play(from = 0, loop = this.loop): void {
    this.whenHere(() => this.run(from, loop, 1));
  }

  /** From where it stands back to the first picture. */
  playBack(): void {
    this.whenHere(() => this.run(this.head.position || this.count, false, -1));
  }

  /** Stands still, on a given picture if one is named. */
  stop(index = this.index): void {
    this.whenHere(() => {
      this.head.stop();
      this.head.position = index;
      this.show(index);
      this.emit('stopped');
    });
  }

  override renewPictures(): void {
    super.renewPictures();
    if (this.pictures.some(isGone)) void this.renew(this.from);
  }

  /** Shows nothing and forgets its pictures. */
  clear(): void {
    this.head.stop();
    this.wanted = null;
    this.from = '';
    this.pictures = [];
    this.isHere = false;
    this.sprite.texture = Texture.EMPTY;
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

  private async renew(source: string | readonly string[]): Promise<void> {
    const pictures = await bringAll(source);
    if (this.destroyed || this.from !== source) return;
    this.pictures = pictures;
    this.show(this.head.position);
  }

  private whenHere(act: () => void): void {
    if (this.isHere || !this.from) act();
    else {
      // What still runs is another animation, whose end is nobody's business any more.
      this.head.stop();
      this.wanted = act;
    }
  }

  private arrive(pictures: readonly Texture[], done?: Callback<[FrameAnimation]>): void {
    this.pictures = pictures;
    this.head.length = this.count;
    this.isHere = true;
    this.sizeChanged();
    this.show(this.head.position);
    this.emit('loaded');
    call(done, this);
    const { wanted } = this;
    this.wanted = null;
    if (wanted) wanted();
    else if (this.autoPlay && !this.head.isPlaying) this.play();
  }

  private run(from: number, loop: boolean, direction: 1 | -1): void {
    if (this.count) this.head.play(from, this.count, loop, direction);
    // Whoever waits for the end gets it, on the next frame.
    else if (!loop) clock.after(0, this, this.finish);
  }

  private show(position: number): void {
    const picture = this.pictures[Math.min(Math.floor(position), this.count - 1)];
    if (picture && this.sprite.texture !== picture) this.sprite.texture = picture;
  }

  private finish(): void {
    this.emit('complete');
    this.emit('stopped');
  }
}

function findAll(source: string | readonly string[]): readonly Texture[] | undefined {
  if (typeof source === 'string') {
    const atlas = loader.get<Atlas>(source);
    return atlas ? [...atlas.values()] : source ? undefined : [];
  }
  const found = source.map(findPicture);
  return found.every(picture => !!picture) ? found : undefined;
}

async function bringAll(source: string | readonly string[]): Promise<readonly Texture[]> {
  if (typeof source === 'string') return [...((await loader.file<Atlas>(source, 'atlas'))?.values() ?? [])];
  return (await Promise.all(source.map(loadPicture))).filter(picture => !!picture);
}
