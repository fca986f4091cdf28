/*
 * Turns markup into laid-out text whose letters are drawn on sheets, while pictures and link areas
 * are child nodes. Setting `text` parses the markup, rebuilds those nodes and asks for a layout.
 * `runs` supplies that layout with one run per element, and `write` uses the element carried by
 * each run to find the picture or link to place. Long texts also watch their position on the
 * stage, to decide which sheets are shown.
 */
import { Container } from 'pixi.js';
import { clock } from '../core/clock.ts';
import { Point, Rectangle } from '../core/geometry.ts';
import { warnOnce } from '../core/log.ts';
import { Node } from '../display/node.ts';
import type { Pointer } from '../display/pointer.ts';
import { stage } from '../display/stage.ts';
import { Image } from '../widgets/image.ts';
import { parseMarkup, type RichElement, type RichLink } from './markup.ts';
import type { Face, Line, Paragraph, Run } from './paragraph.ts';
import { Pen } from './pen.ts';
import { Sheet } from './sheet.ts';
import { TextNode } from './text-node.ts';

/** The placeholder character for an inline picture. */
const PICTURE = '\ufffc';
/** Taller texts are split into sheets of this height, and only those near the screen keep a texture. */
const SHEET_HEIGHT_PX = 512;

interface RichRun extends Run {
  readonly element: RichElement;
}

/** The metrics of an inline picture, which is centred vertically on the letters. */
class PictureFace implements Face {
  readonly spacing = 0;
  readonly ascent: number;
  readonly descent: number;
  readonly width: number;
  readonly height: number;

  /**
   * The middle of the letters lies (ascent − descent) / 2 above the baseline. With an ascent of 18
   * and a descent of 6 that is 6, so a picture 30 high gets an ascent of 21 and a descent of 9.
   */
  constructor(width: number, height: number, letters: Face) {
    this.width = width;
    this.height = height;
    const middle = (letters.ascent - letters.descent) / 2;
    this.ascent = height / 2 + middle;
    this.descent = height / 2 - middle;
  }

  widthOf(): number {
    return this.width;
  }
}

/** The hit area of a link, which may span several lines. */
class Link extends Node {
  readonly areas: Rectangle[] = [];

  /**
   * Moves and sizes the node to the box around all areas, then stores them relative to its corner.
   * The list must not be empty, or the box would be infinite.
   */
  cover(areas: readonly Rectangle[]): void {
    const x = Math.min(...areas.map(area => area.x));
    const y = Math.min(...areas.map(area => area.y));
    this.pos(x, y);
    this.size(Math.max(...areas.map(area => area.right)) - x, Math.max(...areas.map(area => area.bottom)) - y);
    this.areas.splice(0);
    for (const area of areas) this.areas.push(new Rectangle(area.x - x, area.y - y, area.width, area.height));
  }

  /**
   * The box of a wrapped link also spans text that is not part of it, so only the single areas
   * count as hits.
   */
  protected override holds(x: number, y: number): boolean {
    return this.areas.some(area => area.contains(x, y));
  }
}

/**
 * Rich text in the game's own markup: colours, sizes, pictures and links. Tapping a link emits 'link', with its address
 * and the pointer event, on the link's node and all its ancestors.
 */
export class HtmlText extends TextNode {
  private markup = '';
  /**
   * Kept from parsing until the next `write`, which reports them and empties the list.
   */
  private faults: readonly string[] = [];
  /** The parsed texts, breaks and pictures. Call `layOut` after changing an element's `text`. */
  elements: readonly RichElement[] = [];

  private minLineHeight = 0;
  private readonly pictures = new Map<RichElement, Image>();
  private readonly links = new Map<RichLink, Link>();
  private readonly pages = new Container();
  private readonly sheets: Sheet[] = [];

  constructor() {
    super();
    this.wordWrap = true;
    this.draw(this.pages);
  }

  get text(): string {
    return this.markup;
  }
  set text(markup: string) {
    if (markup === this.markup) return;
    this.markup = markup;
    const { elements, faults } = parseMarkup(markup);
    this.elements = elements;
    this.faults = faults;
    // The maps are keyed by the objects of the previous parse, so none of their nodes can be found
    // again for the new elements.
    for (const node of [...this.pictures.values(), ...this.links.values()]) node.destroy();
    this.pictures.clear();
    this.links.clear();
    for (const element of elements) this.addElementNodes(element);
    this.layOut();
  }

  /** The minimum height of a line. */
  override get lineHeight(): number {
    return this.minLineHeight;
  }
  override set lineHeight(value: number) {
    if (value === this.minLineHeight) return;
    this.minLineHeight = value;
    this.layOut();
  }

  protected override runs(): RichRun[] {
    return this.elements.map(element => {
      const { size, ...look } = element.style;
      const pen = new Pen({ ...this.style, ...look, fontSize: size ?? this.fontSize });
      if (element.kind === 'break') return { text: '\n', face: pen, element };
      if (element.kind === 'text') return { text: element.text, face: pen, element };
      // A missing width or height falls back to the font size of the whole text, not to the
      // element's own size.
      const { width = this.fontSize, height = this.fontSize } = element;
      return { text: PICTURE, face: new PictureFace(width, height, pen), element };
    });
  }

  protected override write(paragraph: Paragraph<RichRun>, x: number, y: number, isNew: boolean): void {
    for (const fault of this.faults) warnOnce(`${this.constructor.name} "${this.name}": ${fault} in ${this.markup}`);
    this.faults = [];
    // If only the position changed, moving `pages` is enough for the letters. Pictures and links
    // lie outside it and are placed every time.
    if (isNew) this.fillSheets(paragraph);
    this.pages.position.set(x, y);
    const areas = new Map<Link, Rectangle[]>();
    for (const line of paragraph.lines) {
      const left = x + (paragraph.width - line.width) * this.alignShare;
      for (const { run, x: at, width } of line.spans) {
        const { element, face } = run;
        if (face instanceof PictureFace) {
          const top = y + line.base - face.ascent;
          this.pictures
            .get(element)!
            .size(face.width, face.height)
            .pos(left + at, top);
        }
        const link = element.link && this.links.get(element.link);
        if (!link) continue;
        const area = new Rectangle(left + at, y + line.top, width, line.height);
        // Areas are collected per link first, because `cover` replaces all earlier ones.
        areas.set(link, [...(areas.get(link) ?? []), area]);
      }
    }
    for (const [link, covered] of areas) link.cover(covered);
  }

  private addElementNodes(element: RichElement): void {
    const { link } = element;
    if (element.kind === 'picture') {
      const image = this.addChild(new Image());
      image.skin = element.src;
      this.pictures.set(element, image);
    }
    // Several elements can share one link object, which then gets a single node and emits once per
    // tap.
    if (!link || this.links.has(link)) return;
    const area = this.addChild(new Link());
    area.on('click', this, this.emitLink, [area, link.href]);
    this.links.set(link, area);
  }

  private emitLink(area: Link, href: string, event: Pointer): void {
    for (let node: Node | null = area; node; ) {
      // Read before emitting, so that a handler that removes the node does not cut the walk to the
      // ancestors short.
      const next: Node | null = node.parent;
      node.emit('link', [href, event]);
      node = next;
    }
  }

  private fillSheets({ lines, width }: Paragraph): void {
    const parts: Line[][] = [];
    for (const line of lines) {
      const part = parts.at(-1);
      if (part && line.top + line.height - part[0]!.top <= SHEET_HEIGHT_PX) part.push(line);
      else parts.push([line]);
    }
    while (this.sheets.length > parts.length) this.sheets.pop()!.destroy();
    for (const [i, part] of parts.entries()) {
      this.sheets[i] ??= this.pages.addChild(new Sheet(this));
      const sheet = this.sheets[i];
      // A single sheet is shown at once, while several start hidden until `keepNearSheets` picks
      // those to show.
      sheet.visible = parts.length === 1;
      sheet.position.y = part[0]!.top;
      sheet.write(part, width, this.alignShare);
    }
    // Drops the check that a longer text may have left running, as a single sheet does not need
    // it.
    clock.cancel(this, this.keepNearSheets);
    if (parts.length <= 1) return;
    clock.eachMove(this, this.keepNearSheets);
    this.keepNearSheets();
  }

  private keepNearSheets(): void {
    if (!this.onStage) return;
    for (const sheet of this.sheets) {
      const { y } = this.toStage(corner.set(0, this.pages.y + sheet.y));
      // A sheet 512 high stays until its bottom is 512 above the screen, or its top 512 below it.
      const isNear = y > -2 * SHEET_HEIGHT_PX && y < stage.height + SHEET_HEIGHT_PX;
      if (isNear === sheet.visible) continue;
      sheet.visible = isNear;
      if (!isNear) sheet.free();
    }
  }
}

/**
 * Scratch point, reused so that the repeated checks need not create one for each sheet.
 */
const corner = new Point();
