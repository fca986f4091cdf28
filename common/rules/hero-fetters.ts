// Bonuses between heroes: a combination strengthens its members, and resonance strengthens every hero.
import type { CombinationInfo, ResonateInfo } from '../tables/hero.ts';
import type { ItemInfo, TableOf, Tables } from '../tables.ts';
import { isDeployed } from './formation.ts';
import { levelsCost } from './hero-growth.ts';
import { sumItems } from './items.ts';
import type { PlayerState } from './player.ts';

interface Combinations {
  readonly byID: ReadonlyMap<number, CombinationInfo>;
  readonly byHero: ReadonlyMap<number, readonly CombinationInfo[]>;
}

const indexed = new WeakMap<TableOf<'hero_fetter'>, Combinations>();

export function combinations(tables: Tables): Combinations {
  const known = indexed.get(tables.hero_fetter);
  if (known) return known;
  const byID = new Map<number, CombinationInfo>();
  const byHero = new Map<number, CombinationInfo[]>();
  for (const group of tables.hero_fetter.combinations)
    for (const combination of group.values()) {
      byID.set(combination.id, combination);
      for (const hero of combination.heros) {
        const own = byHero.get(hero);
        if (own) own.push(combination);
        else byHero.set(hero, [combination]);
      }
    }
  const index = { byID, byHero };
  indexed.set(tables.hero_fetter, index);
  return index;
}

/** The members of a combination that are not deployed. The combination is active when this is empty. */
export function missingHeroes(player: PlayerState, combination: CombinationInfo): number[] {
  return combination.heros.filter(hero => !isDeployed(player, hero));
}

/** By hero id, the number of combinations that lack only this hero. */
export function completionCounts(tables: Tables, player: PlayerState): Map<number, number> {
  const counts = new Map<number, number>();
  for (const combination of combinations(tables).byID.values()) {
    const [hero, ...others] = missingHeroes(player, combination);
    if (hero && others.length === 0) counts.set(hero, (counts.get(hero) ?? 0) + 1);
  }
  return counts;
}

export const RESONANT_ASSISTANTS = 10;

/** The resonance in effect: the highest level paid for that the weakest of ten assistants has reached. */
export function resonance(tables: Tables, player: PlayerState): ResonateInfo | undefined {
  const { resonateOpenLv, resonate } = tables.hero_fetter;
  if (resonateOpenLv === 0 || player.assistants.size !== RESONANT_ASSISTANTS) return undefined;
  let weakest = Number.POSITIVE_INFINITY;
  for (const id of player.assistants.values()) weakest = Math.min(weakest, player.heroes.get(id)?.lv ?? 0);
  for (let lv = player.resonateLv; lv >= resonate.first(); lv--) {
    const level = resonate.named(lv);
    if (level && weakest >= level.openLv) return level;
  }
  return undefined;
}

/** The unlocked resonance level, which needs ten assistants, and the one to aim for. At the top they are the same. */
export function resonanceLevels(tables: Tables, player: PlayerState): { current?: ResonateInfo; next: ResonateInfo } {
  const { resonate } = tables.hero_fetter;
  const lv = player.assistants.size === RESONANT_ASSISTANTS ? player.resonateLv : 0;
  return { current: resonate.get(lv), next: resonate.named(Math.min(lv + 1, resonate.last()))! };
}

/** What it costs to raise every assistant to a level; empty when all have reached it. */
export function assistantLevelsCost(tables: Tables, player: PlayerState, targetLv: number): ItemInfo[] {
  const levels = Array.from(player.assistants.values(), id => player.heroes.get(id)?.lv ?? targetLv);
  return sumItems(...levels.map(lv => levelsCost(tables, lv, Math.max(0, targetLv - lv))));
}
