// Measures and draws text in browser fonts on a 2D canvas.
import { fonts } from './fonts.ts';
import { charactersIn, type Face, type Span } from './paragraph.ts';

/** The style of a piece of text. */
export interface Look {
  /** The font family; empty for the default. */
  readonly font: string;
  readonly fontSize: number;
  readonly color: string;
  readonly bold: boolean;
  readonly underline: boolean;
  /** The outline's width. Half of it is hidden beneath the letters. */
  readonly stroke: number;
  readonly strokeColor: string;
  readonly letterSpacing: number;
}

/** Line metrics as shares of the font size. They are the same for every family and centre a Chinese character. */
const ASCENT_SHARE = 0.92;
const DESCENT_SHARE = 0.2;
/** The stroke that simulates bold, as a share of the font size. The browser's own bold clogs dense characters. */
const BOLD_STROKE_SHARE = 0.02;

const ruler = document.createElement('canvas').getContext('2d')!;

/** A cache of measured widths, by CSS font and text. It is emptied when it is full. */
const widths = new Map<string, number>();
const MAX_CACHED_WIDTHS = 4000;
fonts.on('change', widths, () => widths.clear());

export class Pen implements Face {
  readonly ascent: number;
  readonly descent: number;
  readonly spacing: number;
  /** How far the outline and overhanging glyphs may extend beyond the text's box. */
  readonly reach: number;
  private readonly look: Look;
  /** The font as a CSS `font` value. */
  readonly css: string;

  constructor(look: Look) {
    const { font, fontSize, stroke } = look;
    this.look = look;
    this.ascent = fontSize * ASCENT_SHARE;
    this.descent = fontSize * DESCENT_SHARE;
    this.spacing = look.letterSpacing;
    this.reach = stroke / 2 + fontSize * 0.2;
    const families = [font && `"${font}"`, fonts.defaultFamily, 'sans-serif'].filter(Boolean).join();
    this.css = `${fontSize}px ${families}`;
  }

  widthOf(text: string): number {
    if (!this.spacing) return this.measure(text);
    return charactersIn(text).reduce((sum, each) => sum + this.measure(each) + this.spacing, 0);
  }

  /** Draws a span's outline. Draw all outlines before any fill, so that none covers a neighbour's letters. */
  outline(canvas: CanvasRenderingContext2D, span: Span): void {
    if (this.look.stroke) this.thicken(canvas, span, this.look.strokeColor, this.look.stroke + this.gain);
  }

  fill(canvas: CanvasRenderingContext2D, span: Span): void {
    const { fontSize, underline } = this.look;
    const color = this.look.color || '#000000';
    if (this.gain) this.thicken(canvas, span, color, this.gain);
    canvas.fillStyle = color;
    this.each(canvas, span, (text, x) => canvas.fillText(text, x, 0));
    if (underline) canvas.fillRect(0, fontSize * 0.1, span.width - this.spacing, Math.max(1, fontSize * 0.06));
  }

  private measure(text: string): number {
    const key = `${this.css}\n${text}`;
    const known = widths.get(key);
    if (known !== undefined) return known;
    ruler.font = this.css;
    const { width } = ruler.measureText(text);
    if (widths.size === MAX_CACHED_WIDTHS) widths.clear();
    widths.set(key, width);
    return width;
  }

  private get gain(): number {
    return this.look.bold ? this.look.fontSize * BOLD_STROKE_SHARE : 0;
  }

  private thicken(canvas: CanvasRenderingContext2D, span: Span, color: string, width: number): void {
    canvas.strokeStyle = color;
    canvas.lineWidth = width;
    canvas.lineJoin = 'round';
    this.each(canvas, span, (text, x) => canvas.strokeText(text, x, 0));
  }

  private each(canvas: CanvasRenderingContext2D, { text }: Span, draw: (text: string, x: number) => void): void {
    canvas.font = this.css;
    if (!this.spacing) {
      draw(text, 0);
      return;
    }
    let x = 0;
    for (const character of charactersIn(text)) {
      draw(character, x);
      x += this.measure(character) + this.spacing;
    }
  }
}
