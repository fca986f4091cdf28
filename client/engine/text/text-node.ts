import { Point } from '../core/geometry.ts';
import { Node } from '../display/node.ts';
import { stage } from '../display/stage.ts';
import { fonts } from './fonts.ts';
import { type Paragraph, type Run, setLines } from './paragraph.ts';
import type { Look } from './pen.ts';

const SHARES = { left: 0, top: 0, center: 0.5, middle: 0.5, right: 1, bottom: 1 };

interface Style extends Look {
  readonly align: 'left' | 'center' | 'right';
  readonly verticalAlign: 'top' | 'middle' | 'bottom';
  readonly wordWrap: boolean;
  readonly leading: number;
  readonly padding: string;
}

/** The base of text nodes: the style, and the lines and size, which are recomputed lazily on read. */
export abstract class TextNode extends Node {
  protected readonly style: Style = {
    font: '',
    fontSize: 20,
    color: '',
    bold: false,
    underline: false,
    stroke: 0,
    strokeColor: '#000000',
    letterSpacing: 0,
    align: 'left',
    verticalAlign: 'top',
    wordWrap: false,
    leading: 0,
    padding: '0,0,0,0',
  };
  private margins = [0, 0, 0, 0];
  private lines: Paragraph | null = null;
  private linesWidth = 0;
  private linesVersion = 0;
  private isWritten = true;
  /** The position of the text block within the node. */
  private readonly block = new Point();

  /** A family, or the name of a bitmap font. Empty is the default family. */
  get font(): string {
    return this.style.font;
  }
  set font(value: string) {
    this.restyle('font', value);
  }

  get fontSize(): number {
    return this.style.fontSize;
  }
  set fontSize(value: number) {
    this.restyle('fontSize', value);
  }

  /** The text colour. Empty means black, or a bitmap font's own colours. */
  get color(): string {
    return this.style.color;
  }
  set color(value: string) {
    this.restyle('color', value);
  }

  get bold(): boolean {
    return this.style.bold;
  }
  set bold(value: boolean) {
    this.restyle('bold', value);
  }

  get underline(): boolean {
    return this.style.underline;
  }
  set underline(value: boolean) {
    this.restyle('underline', value);
  }

  /** The outline's width, half of which is hidden beneath the letters. It does not add to the node's size. */
  get stroke(): number {
    return this.style.stroke;
  }
  set stroke(value: number) {
    this.restyle('stroke', value);
  }

  get strokeColor(): string {
    return this.style.strokeColor;
  }
  set strokeColor(value: string) {
    this.restyle('strokeColor', value);
  }

  get letterSpacing(): number {
    return this.style.letterSpacing;
  }
  set letterSpacing(value: number) {
    this.restyle('letterSpacing', value);
  }

  get align(): Style['align'] {
    return this.style.align;
  }
  set align(value: Style['align']) {
    this.restyle('align', value);
  }

  get verticalAlign(): Style['verticalAlign'] {
    return this.style.verticalAlign;
  }
  set verticalAlign(value: Style['verticalAlign']) {
    this.restyle('verticalAlign', value);
  }

  /** Wraps lines at the node's width, if that is set or stretched. */
  get wordWrap(): boolean {
    return this.style.wordWrap;
  }
  set wordWrap(value: boolean) {
    this.restyle('wordWrap', value);
  }

  /** The extra space between lines. */
  get leading(): number {
    return this.style.leading;
  }
  set leading(value: number) {
    this.restyle('leading', value);
  }

  /** The padding inside the node, as "top,right,bottom,left". */
  get padding(): string {
    return this.style.padding;
  }
  set padding(value: string) {
    if (value === this.style.padding) return;
    this.margins = value.split(',').map(Number);
    this.restyle('padding', value);
  }

  get textWidth(): number {
    return this.paragraph.width;
  }

  get textHeight(): number {
    return this.paragraph.height;
  }

  get lineCount(): number {
    return this.paragraph.lines.length;
  }

  /** How wide the text would be if no line were broken. */
  get unbrokenWidth(): number {
    return this.setLines(Number.POSITIVE_INFINITY).width;
  }

  /** The `textScale` of this node and all its ancestors together. */
  get renderScale(): number {
    let scale = 1;
    for (let node: Node | null = this; node; node = node.parent) scale *= node.textScale;
    return scale;
  }

  /** The text's runs in the present style. */
  protected abstract runs(): readonly Run[];
  /** Renders the lines with their block at (x, y). `isNew` is false if only the position has changed. */
  protected abstract write(paragraph: Paragraph, x: number, y: number, isNew: boolean): void;

  protected get lineHeight(): number {
    return 0;
  }

  /** The horizontal alignment as a number: 0 left, 0.5 centre, 1 right. */
  protected get alignShare(): number {
    return SHARES[this.style.align];
  }

  protected get paragraph(): Paragraph {
    const width = this.roomForLines;
    if (!this.lines || this.linesWidth !== width || this.linesVersion !== fonts.version) {
      this.lines = this.setLines(width);
      this.linesWidth = width;
      this.linesVersion = fonts.version;
      this.isWritten = false;
    }
    return this.lines;
  }

  /** Invalidates the lines after a change of text or style. They are recomputed on the next read. */
  layOut(): void {
    this.lines = null;
    if (this.h.size === undefined || this.v.size === undefined) this.sizeChanged();
    else this.follow();
  }

  override place(): void {
    super.place();
    if (this.destroyed) return;
    const { paragraph, margins, style } = this;
    const [top, right, bottom, left] = margins as [number, number, number, number];
    const x = left + (this.width - left - right - paragraph.width) * this.alignShare;
    const y = top + (this.height - top - bottom - paragraph.height) * SHARES[style.verticalAlign];
    const isNew = !this.isWritten;
    if (!isNew && this.block.x === x && this.block.y === y) return;
    this.isWritten = true;
    this.block.set(x, y);
    this.write(paragraph, x, y, isNew);
  }

  protected override naturalWidth(): number {
    return this.paragraph.width + this.margins[1]! + this.margins[3]!;
  }

  protected override naturalHeight(): number {
    return this.paragraph.height + this.margins[0]! + this.margins[2]!;
  }

  /** A stretched, wrapping text changes its height when its parent's width changes. */
  protected override parentChanged(): void {
    super.parentChanged();
    if (this.style.wordWrap && this.h.isStretched && this.v.size === undefined) this.sizeChanged();
  }

  private get roomForLines(): number {
    const hasOwnWidth = this.h.size !== undefined || (this.h.isStretched && this.parent);
    if (!this.style.wordWrap || !hasOwnWidth) return Number.POSITIVE_INFINITY;
    return this.width - this.margins[1]! - this.margins[3]!;
  }

  private setLines(maxWidth: number): Paragraph {
    return setLines(this.runs(), { maxWidth, leading: this.style.leading, lineHeight: this.lineHeight });
  }

  private restyle<K extends keyof Style>(key: K, value: Style[K]): void {
    if (this.style[key] === value) return;
    this.style[key] = value;
    this.layOut();
  }
}

/** Invalidates all texts under a node. Texts off the stage check for changes when they return. */
function renewTexts(node: Node): void {
  if (node instanceof TextNode) node.layOut();
  for (const child of node.children) renewTexts(child);
}

fonts.on('change', stage, renewTexts, [stage]);
stage.on('resize', stage, renewTexts, [stage]);
stage.on('restored', stage, renewTexts, [stage]);
