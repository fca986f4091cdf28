// What the three upgrade tabs (level, star and breakthrough) have in common.

import type { Tables } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import type { Callback } from '../../engine/core/handler.ts';
import type { Node } from '../../engine/display/node.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** The upgrade tabs, in the order in which they are shown. */
export const HeroStrongViewType = { lv: 0, star: 1, break: 2 } as const;
export type HeroStrongViewType = (typeof HeroStrongViewType)[keyof typeof HeroStrongViewType];

const locks: Readonly<Record<HeroStrongViewType, readonly [name: string, openLv: (tables: Tables) => number]>> = [
  ['英雄升级', () => 0],
  ['英雄升星', ({ hero }) => hero.star_openlv],
  ['英雄突破', ({ hero_break }) => hero_break.openLv],
];

/** Whether an upgrade tab is unlocked. With `showAlert`, a toast tells the level that it needs. */
export function isGrowthOpen(type: HeroStrongViewType, showAlert = false): boolean {
  const [name, levelOf] = locks[type];
  const openLv = levelOf(GameData.tables);
  const isOpen = GameData.UserProxy.hasLv(openLv);
  if (!isOpen && showAlert) UIManager.showToast(`${name}${openLv}级开启`);
  return isOpen;
}

export interface GrowthTab extends Node {
  /** The ids of the two currencies that the top bar shows for this tab. */
  readonly items: readonly [number, number];
  /** Called after an upgrade that was applied locally, so that the screen refreshes without a server message. */
  growthHandler?: Callback;
  show(hero: HeroInfo): void;
}
