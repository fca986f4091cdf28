// The opening and closing animations of views.
import type { FrameAnimation } from '../engine/anim/frame-animation.ts';
import type { EaseName } from '../engine/core/ease.ts';
import { type Goals, tweens } from '../engine/core/tween.ts';
import type { Node } from '../engine/display/node.ts';
import { type Effect, UIManager } from './UIManager.ts';

/** Gives the property values that a node animates from when opening, or to when closing. */
type HiddenState = (node: Node) => Goals<Node>;
interface Transition {
  readonly end: HiddenState;
  readonly ease: EaseName;
  readonly ms?: number;
}

const DURATION_MS = 300;

const shrunk: HiddenState = ({ parent }) => ({ x: parent!.width / 2, y: parent!.height / 2, scaleX: 0, scaleY: 0 });
const above: HiddenState = () => ({ y: -UIManager.realH });
const below: HiddenState = () => ({ y: UIManager.realH });
const transparent: HiddenState = () => ({ alpha: 0 });

const transitions: Readonly<Record<Effect, { open?: Transition; close?: Transition }>> = {
  slide: {
    open: { end: node => ({ x: -node.width }), ease: 'backOut' },
    close: { end: () => ({ x: UIManager.baseLayer.width }), ease: 'strongOut' },
  },
  pop: { open: { end: shrunk, ease: 'backOut' }, close: { end: shrunk, ease: 'strongOut' } },
  popIn: { open: { end: shrunk, ease: 'backOut' } },
  slideTop: { open: { end: above, ease: 'strongOut' }, close: { end: above, ease: 'strongIn' } },
  slideBottom: { open: { end: below, ease: 'strongOut' }, close: { end: below, ease: 'strongIn' } },
  fade: { open: { end: transparent, ease: 'sineIn' }, close: { end: transparent, ease: 'linear', ms: 100 } },
  static: {},
};

/** Plays an opening effect and then calls `done`, immediately if the effect has no animation. */
export function animateIn(node: Node, effect: Effect, done: () => void): void {
  const { open } = transitions[effect];
  if (open) tweens.from(node, open.end(node), open.ms ?? DURATION_MS, open.ease, done);
  else done();
}

/** Stops any opening effect, plays the closing one and calls `done`. A surviving node gets its properties back. */
export function animateOut(node: Node, effect: Effect, done: () => void): void {
  tweens.stop(node);
  const { close } = transitions[effect];
  if (!close) {
    done();
    return;
  }
  const end = close.end(node);
  const before = Object.fromEntries(Object.keys(end).map(key => [key, node[key as keyof Node]]));
  tweens.to(node, end, close.ms ?? DURATION_MS, close.ease, () => {
    done();
    if (!node.destroyed) Object.assign(node, before);
  });
}

/** Fades a node in or out. A faded-out node is invisible and so takes no taps. */
export function fade(node: Node, isShown: boolean, ms = 200): void {
  tweens.stop(node);
  if (isShown === node.visible && node.alpha === Number(isShown)) return;
  tweens.to<Node>(node, { alpha: Number(isShown), visible: isShown }, ms);
}

/** Shows an effect, plays it from the start, and hides it at its end. */
export function playOnce(effect: FrameAnimation): void {
  effect.visible = true;
  effect.once('stopped', effect, hide);
  effect.play();
}

function hide(this: FrameAnimation): void {
  this.visible = false;
}
