// What the three ways to raise a hero have in common.
import type { FrameAnimation } from '../engine/anim/frame-animation.ts';
import type { Node } from '../engine/display/node.ts';
import type { HeroInfo } from '../model/HeroInfo.ts';

export interface GrowthTab extends Node {
  /** What it costs: the bar at the top shows how much the player has. */
  readonly items: readonly [number, number];
  show(hero: HeroInfo): void;
}

export const ENOUGH = '#7c3c00';
export const SHORT = '#e0322b';

/** The effect is seen only while it plays. Another tap starts it anew. */
export function playOnce(effect: FrameAnimation): void {
  effect.visible = true;
  effect.once('stopped', effect, hide);
  effect.play();
}

function hide(this: FrameAnimation): void {
  this.visible = false;
}
