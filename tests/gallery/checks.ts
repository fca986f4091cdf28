// What a program can see to be wrong with a screen. Each check would rather miss a fault than name what is intended:
// what lies in a scrolling window may leave it, and what lies beneath a popup may be covered.
import { Point } from '../../client/engine/core/geometry.ts';
import type { Node } from '../../client/engine/display/node.ts';
import { stage } from '../../client/engine/display/stage.ts';
import { fonts } from '../../client/engine/text/fonts.ts';
import { HtmlText } from '../../client/engine/text/html-text.ts';
import { Label } from '../../client/engine/text/label.ts';
import { Button } from '../../client/engine/widgets/button.ts';
import { Image } from '../../client/engine/widgets/image.ts';
import { Screen } from '../../client/ui/Screen.ts';
import { UIManager } from '../../client/ui/UIManager.ts';
import { describe, type Edges, edgesOf, upwards } from '../probe.ts';

type Text = Label | HtmlText;

/** How far something may stick out before it is named. */
const SLACK_PX = 5;
/** A button's picture has an empty margin, which may leave the stage. */
const BUTTON_MARGIN_PX = 16;
/** Squarish pictures up to this size are icons, whose captions and counts may be wider than they are. */
const ICON_PX = 170;
const PLACEHOLDER = /undefined|NaN|\bnull\b|Infinity|\[object |\{\w*\}|%[sd]|\\n|<\/?(?:font|span|br|img)\b/;
const ALIGN_SHARES = { left: 0, top: 0, center: 0.5, middle: 0.5, right: 1, bottom: 1 };

/** In drawing order. */
export function* shownNodes(node: Node): Generator<Node> {
  if (!node.visible || node.alpha < 0.05 || !node.scaleX || !node.scaleY) return;
  yield node;
  for (const child of node.layers) yield* shownNodes(child);
}

/** `background`: the screens that were open before, such as the main menu. `glyphs`: all that the game's font has. */
export function findFaults(screen: Node, background: ReadonlySet<Node>, glyphs: ReadonlySet<string>): string[] {
  const nodes = [...shownNodes(screen)];
  const texts = nodes.filter(node => node instanceof Label || node instanceof HtmlText).filter(wordsOf);
  const faultsOf = (node: Node, index: number) => {
    if (node instanceof Button)
      return [missingPicture(node), offStage(node, boundsOf(node)), covered(node, background)];
    if (node instanceof Image) return [missingPicture(node)];
    if (!texts.includes(node as Text)) return [];
    const text = node as Text;
    return [
      PLACEHOLDER.test(wordsOf(text)) && 'shows a raw placeholder',
      missingGlyphs(text, glyphs),
      outgrown(text) || offPlate(text, nodes.slice(0, index)) || offStage(text, inkOf(text)) || overlap(text, texts),
    ].map(fault => fault && `"${wordsOf(text).slice(0, 20)}" ${fault}`);
  };
  return nodes.flatMap((node, index) =>
    faultsOf(node, index).flatMap(fault => (fault ? `${describe(node)} ${fault}` : [])),
  );
}

function wordsOf(text: Text): string {
  if (text instanceof Label) return text.text.trim();
  return text.elements.map(element => (element.kind === 'text' ? element.text : '')).join('');
}

function boundsOf(node: Node): Edges {
  const { x, y, right, bottom } = node.stageBounds();
  return { left: x, top: y, right, bottom };
}

/** Where the letters stand on the stage. */
function inkOf(text: Text): Edges {
  const { width, height, textWidth, textHeight } = text;
  const x = (width - textWidth) * ALIGN_SHARES[text.align];
  return edgesOf(text, x, (height - textHeight) * ALIGN_SHARES[text.verticalAlign], textWidth, textHeight);
}

const middleOf = ({ left, top, right, bottom }: Edges) => new Point((left + right) / 2, (top + bottom) / 2);
const holds = (edges: Edges, { x, y }: Point) => x > edges.left && x < edges.right && y > edges.top && y < edges.bottom;
const excessX = (inner: Edges, outer: Edges) => Math.max(outer.left - inner.left, inner.right - outer.right);
const excessY = (inner: Edges, outer: Edges) => Math.max(outer.top - inner.top, inner.bottom - outer.bottom);

/** The innermost window that cuts the node off: a list, a panel, a ticker. */
const windowOf = (node: Node) =>
  [...upwards(node)].find(each => each !== UIManager.baseLayer && (each.clip || each.mask));
const screenOf = (node: Node) => [...upwards(node)].find(each => each instanceof Screen);

function missingPicture({ skin, defaultSkin, isLoaded }: Image) {
  return skin && !isLoaded && !defaultSkin && `lacks its picture ${skin}`;
}

function missingGlyphs(text: Text, glyphs: ReadonlySet<string>) {
  const bitmapFont = fonts.find(text.font);
  const has = (character: string) => (bitmapFont ? bitmapFont.covers(character) : glyphs.has(character));
  const missing = [...new Set(wordsOf(text).replace(/\s/g, ''))].filter(character => !has(character)).join('');
  return missing && `has no glyph for "${missing}" in the font ${text.font || 'of the game'}`;
}

/** The text is larger than the size that its layout gives it. */
function outgrown(text: Text) {
  const isTooHigh = text.lineCount > 1 && text.textHeight > text.height + SLACK_PX;
  return !text.clip && (text.textWidth > text.width + SLACK_PX || isTooHigh) && 'is larger than its own box';
}

/** The text sticks out of the picture that it is written on: one that holds it, or a stretched one drawn before it. */
function offPlate(text: Text, drawnBefore: readonly Node[]) {
  const ink = inkOf(text);
  const middle = middleOf(ink);
  const window = windowOf(text);
  const plate = drawnBefore.findLast(node => {
    if (!(node instanceof Image) || !node.isLoaded || windowOf(node) !== window) return false;
    if (node.width < ICON_PX && node.width < 1.5 * node.height) return false;
    const edges = boundsOf(node);
    if (!node.contains(text)) return !!node.sizeGrid && node.parent!.contains(text) && holds(edges, middle);
    return holds(edges, middle) || holds(edges, new Point(ink.left + 2 * SLACK_PX, middle.y));
  });
  if (!plate) return false;
  const edges = boundsOf(plate);
  const excess = Math.max(excessX(ink, edges), text.lineCount > 1 ? excessY(ink, edges) : 0);
  return excess > SLACK_PX && `sticks out of ${plate.name || 'its picture'} by ${Math.round(excess)} px`;
}

function offStage(node: Node, edges: Edges) {
  const game = boundsOf(UIManager.baseLayer);
  const excess = Math.max(excessX(edges, game), excessY(edges, game));
  return (
    excess > (node instanceof Button ? BUTTON_MARGIN_PX : SLACK_PX * 2) &&
    !windowOf(node) &&
    `leaves the stage by ${Math.round(excess)} px`
  );
}

/** Two texts in one box run into each other. */
function overlap(text: Text, texts: readonly Text[]) {
  const ink = inkOf(text);
  const other = texts.slice(0, texts.indexOf(text)).find(each => {
    if (each.parent !== text.parent || wordsOf(each) === wordsOf(text)) return false;
    const { left, top, right, bottom } = inkOf(each);
    const sharedWidth = Math.min(right, ink.right) - Math.max(left, ink.left);
    const sharedHeight = Math.min(bottom, ink.bottom) - Math.max(top, ink.top);
    return sharedWidth > SLACK_PX && sharedHeight > Math.min(bottom - top, ink.bottom - ink.top) / 2;
  });
  return other && `runs into ${other.name}`;
}

function covered(button: Button, background: ReadonlySet<Node>) {
  const middle = middleOf(boundsOf(button));
  const hit = stage.hit(middle.x, middle.y);
  if (!hit || button.contains(hit) || hit.contains(button)) return false;
  if ([...upwards(button)].some(node => !node.mouseEnabled)) return false;
  const isScrolledAway = windowOf(button)?.contains(hit) === false;
  const other = screenOf(hit);
  const isUnderPopup = !!other && !other.contains(button) && !background.has(other);
  // A screen may dim itself and show a dialog of its own.
  const isUnderShade = [...upwards(hit)].some(node => !node.contains(button) && [...shownNodes(node)].some(isShade));
  return !isScrolledAway && !isUnderPopup && !isUnderShade && `is covered by ${describe(hit)}`;
}

const isShade = (node: Node) => node.constructor.name === 'Shade';
