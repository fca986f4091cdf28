import { type InstructionSet, type Renderer, type RenderLayer, Sprite, Texture, TextureSource } from 'pixi.js';
import { stage } from '../display/stage.ts';
import { fonts } from './fonts.ts';
import type { Line } from './paragraph.ts';
import { Pen } from './pen.ts';

/** No graphics card takes less. */
const LARGEST = 4096;
/** Textures grow in steps, so that a number that runs up seldom needs a larger one. */
const STEP = 64;

const roundUp = (px: number) => Math.ceil(px / STEP) * STEP;

/** All texts are written on this one canvas, each in its turn, and go from it to the graphics card. */
const paper = document.createElement('canvas').getContext('2d', { willReadFrequently: true })!;

/** How often the graphics card has forgotten everything. */
let losses = 0;
stage.on('restored', paper, () => losses++);

/**
 * Lines of text as one picture, as sharp as the stage is drawn. It is made when it comes to be seen, so that hidden texts
 * cost nothing.
 */
export class Sheet extends Sprite {
  private lines: readonly Line[] = [];
  private blockWidth = 0;
  private share = 0;
  /** Room for ink beyond the letters' own area. */
  private margin = 0;

  private isStale = false;
  private wasSeen = false;
  private resolution = 0;
  private losses = 0;
  private fontsVersion = 0;
  private readonly renew: () => void;

  /** `renew` is called when the sheet comes back into view and the fonts have changed meanwhile. */
  constructor(renew: () => void) {
    super({ texture: Texture.EMPTY, roundPixels: true });
    this.renew = renew;
  }

  /** The lines stand in a block of that width, with `share` of what they leave before them. The sprite's place is the block's. */
  write(lines: readonly Line[], blockWidth: number, share: number): void {
    this.lines = lines;
    this.blockWidth = blockWidth;
    this.share = share;
    let margin = 0;
    for (const line of lines) {
      for (const { run } of line.spans) if (run.face instanceof Pen) margin = Math.max(margin, run.face.reach);
    }
    this.margin = margin;
    this.fontsVersion = fonts.version;
    this.pivot.set(margin, margin);
    this.isStale = true;
    // What comes into view later is drawn then.
    if (this.wasSeen && this.globalDisplayStatus === 7) this.draw(stage.renderer);
  }

  /** PixiJS comes by whenever the tree has changed, and only if the sheet is shown. */
  override collectRenderablesSimple(instructions: InstructionSet, renderer: Renderer, layer: RenderLayer): void {
    this.wasSeen = true;
    if (this.fontsVersion !== fonts.version) this.renew();
    this.draw(renderer);
    super.collectRenderablesSimple(instructions, renderer, layer);
  }

  override destroy(): void {
    this.free();
    super.destroy();
  }

  /** Gives the memory back. The lines stay, and are drawn again when they are next seen. */
  free(): void {
    if (this.texture === Texture.EMPTY) return;
    this.texture.destroy(true);
    this.texture = Texture.EMPTY;
    this.isStale = true;
  }

  private draw(renderer: Renderer): void {
    const top = this.lines[0]?.top ?? 0;
    const last = this.lines.at(-1);
    const width = this.blockWidth + 2 * this.margin;
    const height = (last ? last.top + last.height - top : 0) + 2 * this.margin;
    const resolution = Math.min(renderer.resolution * stage.factor, LARGEST / Math.max(width, height));
    if (!this.isStale && resolution === this.resolution && losses === this.losses) return;
    this.isStale = false;
    this.resolution = resolution;
    this.losses = losses;
    clear(roundUp(width * resolution), roundUp(height * resolution));
    for (const pass of ['outline', 'fill'] as const) {
      for (const line of this.lines) {
        const left = this.margin + (this.blockWidth - line.width) * this.share;
        const base = this.margin + line.base - top;
        for (const span of line.spans) {
          if (!(span.run.face instanceof Pen)) continue;
          // Whole px, or a line is sharper than the next.
          const x = Math.round((left + span.x) * resolution);
          paper.setTransform(resolution, 0, 0, resolution, x, Math.round(base * resolution));
          span.run.face[pass](paper, span);
        }
      }
    }
    this.upload(renderer);
  }

  private upload(renderer: Renderer): void {
    if (this.texture === Texture.EMPTY) this.texture = new Texture({ source: new TextureSource(), dynamic: true });
    const { texture } = this;
    const { source } = texture;
    source.resource = paper.canvas;
    source.uploadMethodId = 'image';
    source.resolution = this.resolution;
    source.update();
    renderer.texture.initSource(source);
    texture.update();
    // By the next upload the canvas shows another text.
    source.resource = null;
    source.uploadMethodId = 'unknown';
  }
}

function clear(width: number, height: number): void {
  const { canvas } = paper;
  if (canvas.width === width && canvas.height === height) {
    paper.resetTransform();
    paper.clearRect(0, 0, width, height);
  }
  // Either makes the canvas anew, which costs more than a short text does.
  if (canvas.width !== width) canvas.width = width;
  if (canvas.height !== height) canvas.height = height;
}
