// How views come and go.
import type { EaseName } from '../engine/core/ease.ts';
import { type Goals, tweens } from '../engine/core/tween.ts';
import type { Node } from '../engine/display/node.ts';
import { type Effect, UIManager } from './UIManager.ts';

/** From where a node comes, or to where it goes. */
type End = (node: Node) => Goals<Node>;
interface Way {
  readonly end: End;
  readonly ease: EaseName;
  readonly ms?: number;
}

const MOVE = 300;

const shrunk: End = ({ parent }) => ({ x: parent!.width / 2, y: parent!.height / 2, scaleX: 0, scaleY: 0 });
const above: End = () => ({ y: -UIManager.realH });
const below: End = () => ({ y: UIManager.realH });
const unseen: End = () => ({ alpha: 0 });

const ways: Readonly<Record<Effect, { open?: Way; close?: Way }>> = {
  slide: {
    open: { end: node => ({ x: -node.width }), ease: 'backOut' },
    close: { end: () => ({ x: UIManager.baseLayer.width }), ease: 'strongOut' },
  },
  pop: { open: { end: shrunk, ease: 'backOut' }, close: { end: shrunk, ease: 'strongOut' } },
  popIn: { open: { end: shrunk, ease: 'backOut' } },
  slideTop: { open: { end: above, ease: 'strongOut' }, close: { end: above, ease: 'strongIn' } },
  slideBottom: { open: { end: below, ease: 'strongOut' }, close: { end: below, ease: 'strongIn' } },
  fade: { open: { end: unseen, ease: 'sineIn' }, close: { end: unseen, ease: 'linear', ms: 100 } },
  static: {},
};

/** `done` runs at the end, at once when nothing moves. */
export function comeIn(node: Node, effect: Effect, done: () => void): void {
  const { open } = ways[effect];
  if (open) tweens.from(node, open.end(node), open.ms ?? MOVE, open.ease, done);
  else done();
}

/** A way in that is still under way ends where it is. What lives on is as it was before it went. */
export function goOut(node: Node, effect: Effect, done: () => void): void {
  tweens.stop(node);
  const { close } = ways[effect];
  if (!close) {
    done();
    return;
  }
  const end = close.end(node);
  const before = Object.fromEntries(Object.keys(end).map(key => [key, node[key as keyof Node]]));
  tweens.to(node, end, close.ms ?? MOVE, close.ease, () => {
    done();
    if (!node.destroyed) Object.assign(node, before);
  });
}

/** Lets a part of a screen come or go. While it can't be seen it takes no taps. */
export function fade(node: Node, isShown: boolean, ms = 200): void {
  tweens.stop(node);
  if (isShown === node.visible && node.alpha === Number(isShown)) return;
  tweens.to<Node>(node, { alpha: Number(isShown), visible: isShown }, ms);
}
