import { type InstructionSet, type Renderer, type RenderLayer, Sprite, Texture, TextureSource } from 'pixi.js';
import { stage } from '../display/stage.ts';
import { fonts } from './fonts.ts';
import type { Line } from './paragraph.ts';
import { Pen } from './pen.ts';
import type { TextNode } from './text-node.ts';

/** The largest texture size that every GPU supports. */
const MAX_TEXTURE_PX = 4096;
/** Texture sizes are rounded up to this step, so that a counting number seldom needs a larger one. */
const SIZE_STEP_PX = 64;

const roundUp = (px: number) => Math.ceil(px / SIZE_STEP_PX) * SIZE_STEP_PX;

/** The shared canvas on which each text is drawn before it is uploaded to its texture. */
const sharedCanvas = document.createElement('canvas').getContext('2d', { willReadFrequently: true })!;

/** How often the WebGL context has been lost and restored. */
let losses = 0;
stage.on('restored', sharedCanvas, () => losses++);

/**
 * Lines of text rendered into one texture, pixel for pixel as its node stands on the screen. Rendering is deferred until
 * the text is visible, so hidden texts cost nothing.
 */
export class Sheet extends Sprite {
  private lines: readonly Line[] = [];
  private blockWidth = 0;
  private share = 0;
  /** The padding for outlines and glyphs that extend beyond the text's box. */
  private margin = 0;

  private isStale = false;
  private wasSeen = false;
  private resolution = 0;
  private losses = 0;
  private fontsVersion = 0;
  private readonly node: TextNode;

  constructor(node: TextNode) {
    super({ texture: Texture.EMPTY, roundPixels: true });
    this.node = node;
  }

  /** Sets the lines. `share` aligns them within `blockWidth`: 0 left, 0.5 centre, 1 right. */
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
    // Draw now only if the sheet is visible (7 is all of PixiJS's visibility bits); otherwise when it appears.
    if (this.wasSeen && this.parentRenderGroup && this.globalDisplayStatus === 7) this.draw(stage.renderer);
  }

  /** PixiJS calls this for visible sprites whenever the tree has changed, so deferred drawing happens here. */
  override collectRenderablesSimple(instructions: InstructionSet, renderer: Renderer, layer: RenderLayer): void {
    this.wasSeen = true;
    if (this.fontsVersion !== fonts.version) this.node.layOut();
    this.draw(renderer);
    super.collectRenderablesSimple(instructions, renderer, layer);
  }

  override destroy(): void {
    this.free();
    super.destroy();
  }

  /** Frees the texture. The lines are kept, and drawn again when they are next visible. */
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
    const density = renderer.resolution * stage.factor * this.node.renderScale;
    const resolution = Math.min(density, MAX_TEXTURE_PX / Math.max(width, height));
    if (!this.isStale && resolution === this.resolution && losses === this.losses) return;
    // Filled again after a lost context, some textures would still be drawn black. New ones are not.
    if (losses !== this.losses) this.free();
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
          // Snap to whole pixels, or some lines would be blurrier than others.
          const x = Math.round((left + span.x) * resolution);
          sharedCanvas.setTransform(resolution, 0, 0, resolution, x, Math.round(base * resolution));
          span.run.face[pass](sharedCanvas, span);
        }
      }
    }
    this.upload(renderer);
  }

  private upload(renderer: Renderer): void {
    if (this.texture === Texture.EMPTY) this.texture = new Texture({ source: new TextureSource(), dynamic: true });
    const { texture } = this;
    const { source } = texture;
    source.resource = sharedCanvas.canvas;
    source.uploadMethodId = 'image';
    source.resolution = this.resolution;
    source.update();
    renderer.texture.initSource(source);
    texture.update();
    // Detach the shared canvas, which will hold another text by the next upload.
    source.resource = null;
    source.uploadMethodId = 'unknown';
  }
}

function clear(width: number, height: number): void {
  const { canvas } = sharedCanvas;
  if (canvas.width === width && canvas.height === height) {
    sharedCanvas.resetTransform();
    sharedCanvas.clearRect(0, 0, width, height);
  }
  // Setting either dimension reallocates the canvas, which costs more than drawing a short text.
  if (canvas.width !== width) canvas.width = width;
  if (canvas.height !== height) canvas.height = height;
}
