// The costs and limits of a hero's levels, stars and breakthroughs, checked by both the client and the server.
import type { ItemInfo, Tables } from '../tables.ts';
import { isDeployed } from './formation.ts';
import { type Refusal, refuse, refuseCost, sumItems } from './items.ts';
import type { HeroState, PlayerState } from './player.ts';

/** The cost row of a level; levels outside the table take its first or last row. */
export function levelCost(tables: Tables, lv: number): readonly ItemInfo[] {
  const { minLv, maxLv } = tables.lv;
  return tables.hero.lv.named(Math.min(maxLv, Math.max(minLv, lv))) ?? [];
}

/** The total cost of `count` level-ups, starting at level `lv`. */
export function levelsCost(tables: Tables, lv: number, count: number): ItemInfo[] {
  return sumItems(...Array.from({ length: count }, (_, index) => levelCost(tables, lv + index)));
}

export function refuseLevel(tables: Tables, player: PlayerState, hero: HeroState, count = 1): Refusal | undefined {
  const target = hero.lv + count;
  if (target > tables.lv.maxLv) return refuse('您的英雄等级已达上限');
  if (target > player.user.lv) return refuse('英雄等级不能超过玩家等级。');
  return refuseCost(player, levelsCost(tables, hero.lv, count));
}

/** What the next star costs a hero. */
export function starCost(tables: Tables, hero: HeroState): readonly ItemInfo[] {
  const quality = tables.hero.information.named(hero.id)?.quality ?? 0;
  return tables.hero.star.named(hero.star)?.itemCosts.named(quality) ?? [];
}

export function refuseStar(tables: Tables, player: PlayerState, hero: HeroState): Refusal | undefined {
  if (player.user.lv < tables.hero.star_openlv) return refuse('');
  if (!tables.hero.star.has(hero.star + 1)) return refuse('您的英雄星级已达上限');
  return refuseCost(player, starCost(tables, hero));
}

/** The star at which a hero's nth skill unlocks, counted from 1. */
export function skillStar(tables: Tables, skill: number): number {
  for (const { star, numSkill } of tables.hero.star.values()) if (numSkill >= skill) return star;
  return 0;
}

export function maxBreakStep(tables: Tables, heroID: number): number {
  const hero = tables.hero.information.named(heroID);
  return (hero && tables.hero_break.attribute.named(hero.quality)?.named(hero.occupation)?.last()) ?? 0;
}

/** What the next break costs a hero; empty at the last step. */
export function breakCost(tables: Tables, hero: HeroState): readonly ItemInfo[] {
  return tables.hero_break.costs.named(hero.id)?.get(hero.breakStep) ?? [];
}

export function refuseBreak(tables: Tables, player: PlayerState, hero: HeroState): Refusal | undefined {
  const { openLv, limit } = tables.hero_break;
  if (player.user.lv < openLv) return refuse('');
  if (hero.breakStep >= maxBreakStep(tables, hero.id)) return refuse('您的英雄已达到最大突破等级');
  if (player.user.lv < (limit.get(hero.breakStep + 1) ?? 0)) return refuse('已达到玩家限制');
  return refuseCost(player, breakCost(tables, hero));
}

/** Whether a hero can be reborn: it must have been upgraded and must not be deployed. */
export function canReborn(player: PlayerState, hero: HeroState): boolean {
  return !isDeployed(player, hero.id) && (hero.lv > 1 || hero.star > 1 || hero.breakStep > 0);
}
