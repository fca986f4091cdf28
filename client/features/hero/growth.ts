// The three ways to raise a hero, each with a tab of its own, and what they have in common.

import type { Tables } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import type { FrameAnimation } from '../../engine/anim/frame-animation.ts';
import type { Callback } from '../../engine/core/handler.ts';
import type { Node } from '../../engine/display/node.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** The tabs in their order. */
export const HeroStrongViewType = { lv: 0, star: 1, break: 2 } as const;
export type HeroStrongViewType = (typeof HeroStrongViewType)[keyof typeof HeroStrongViewType];

const locks: Readonly<Record<HeroStrongViewType, readonly [name: string, openLv: (tables: Tables) => number]>> = [
  ['英雄升级', () => 0],
  ['英雄升星', ({ hero }) => hero.star_openlv],
  ['英雄突破', ({ hero_break }) => hero_break.openLv],
];

/** With `showAlert` the player is told from which level on. */
export function isGrowthOpen(type: HeroStrongViewType, showAlert = false): boolean {
  const [name, levelOf] = locks[type];
  const openLv = levelOf(GameData.tables);
  const isOpen = GameData.UserProxy.hasLv(openLv);
  if (!isOpen && showAlert) UIManager.showToast(`${name}${openLv}级开启`);
  return isOpen;
}

export interface GrowthTab extends Node {
  /** What it costs: the bar at the top shows how much the player has. */
  readonly items: readonly [number, number];
  /** Told when the hero has grown before the server knows. */
  growthHandler?: Callback;
  show(hero: HeroInfo): void;
}

/** The effect is seen only while it plays. Another tap starts it anew. */
export function playOnce(effect: FrameAnimation): void {
  effect.visible = true;
  effect.once('stopped', effect, hide);
  effect.play();
}

function hide(this: FrameAnimation): void {
  this.visible = false;
}
