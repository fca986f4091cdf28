import { BitmapFace } from './bitmap-font.ts';
import './font-files.ts';
import { fonts } from './fonts.ts';
import { Glyphs } from './glyphs.ts';
import type { Paragraph, Run } from './paragraph.ts';
import { type Look, Pen } from './pen.ts';
import { Sheet } from './sheet.ts';
import { TextNode } from './text-node.ts';

/** Plain text, one line or several. */
export class Label extends TextNode {
  private words = '';
  private sheet: Sheet | null = null;
  private glyphs: Glyphs | null = null;

  get text(): string {
    return this.words;
  }
  set text(value: string) {
    if (value === this.words) return;
    this.words = value;
    this.layOut();
  }

  protected override runs(): Run[] {
    return this.runsOf(this.words, this.style);
  }

  protected runsOf(text: string, look: Look): Run[] {
    const drawn = fonts.find(look.font);
    // If a bitmap font lacks any character, the whole text falls back to the default font.
    if (drawn?.covers(text)) return [{ text, face: new BitmapFace(drawn, look) }];
    return [{ text, face: new Pen(drawn ? { ...look, font: '' } : look) }];
  }

  protected override write({ lines, width }: Paragraph, x: number, y: number, isNew: boolean): void {
    const isDrawn = lines.some(line => line.spans[0]?.run.face instanceof BitmapFace);
    if (isDrawn) this.glyphs ??= new Glyphs();
    else if (lines.length) this.sheet ??= new Sheet(this);
    const page = isDrawn ? this.glyphs : lines.length ? this.sheet : null;
    this.draw(page);
    if (page !== this.sheet) this.sheet?.free();
    page?.position.set(x, y);
    if (isNew) page?.write(lines, width, this.alignShare);
  }

  protected override onDestroy(): void {
    // The renderer that is not in use has no parent, so it is not destroyed automatically.
    for (const content of [this.sheet, this.glyphs]) if (content && !content.parent) content.destroy();
  }
}
