// The three ways to raise a hero, each with a tab of its own.
import type { Tables } from '../../common/tables.ts';
import { GameData } from '../app/GameData.ts';
import { UIManager } from '../ui/UIManager.ts';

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
