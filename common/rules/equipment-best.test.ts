import { expect, it } from 'vitest';
import { checkedTables } from '../../content/check.ts';
import { bestEquip, betterEquips, betterTreasure, sortEquips, sortTreasures } from './equipment-best.ts';
import { canGrow, hasHint, heroHints } from './hero-hints.ts';
import { type HeroState, newPlayer, type PlayerState } from './player.ts';

const { tables } = checkedTables();
const [WARRIOR, OTHER] = [901001, 902001];
const hero: HeroState = { id: WARRIOR, lv: 10, star: 1, talismanID: 0, petID: 0, breakStep: 0 };

type Piece = [tplId: number, lv?: number, hero?: number];
type Treasure = [tplId: number, lv?: number, step?: number, hero?: number];
/** A player who owns the given gear, with serial ids counted from 1. */
function owning({
  lv = 30,
  equips = [] as Piece[],
  talismans = [] as Treasure[],
  pets = [] as Treasure[],
}): PlayerState {
  const start = newPlayer();
  const treasures = (all: Treasure[]) =>
    new Map(all.map(([tplId, lv = 0, step = 0, hero = 0], i) => [i + 1, { id: i + 1, tplId, lv, step, hero }]));
  return {
    ...start,
    user: { ...start.user, lv },
    heroes: new Map([[WARRIOR, hero]]),
    formations: new Map([[0, new Map([[1, WARRIOR]])]]),
    equips: new Map(equips.map(([tplId, lv = 0, hero = 0], i) => [i + 1, { id: i + 1, tplId, lv, hero }])),
    talismans: treasures(talismans),
    pets: treasures(pets),
  };
}

it.each<[what: string, equips: Piece[], best: number | undefined]>([
  ['quality first', [[530003, 90, WARRIOR], [530004]], 2],
  ['then the level', [[500002], [500002, 4]], 2],
  ['of equals the first', [[500002], [500002]], 1],
  ['never what another wears', [[500009, 1, OTHER], [500001]], 2],
  ['never another career', [[501009], [502009]], undefined],
  ['its own, when nothing is better', [[500001], [500003, 0, WARRIOR]], 2],
])('picks equipment: %s', (_, equips, best) => {
  const slot = tables.equipment_basics.templates.named(equips[0]![0])!.type;
  const player = owning({ equips });
  const found = bestEquip(tables, player, WARRIOR, slot);
  expect(found?.id).toBe(best);
  expect(betterEquips(tables, player, WARRIOR)).toEqual(found && !found.hero ? [found] : []);
});

it.each<[what: string, lv: number, talismans: Treasure[], best: number | undefined]>([
  ['the finest', 30, [[700001, 5], [702001]], 2],
  ['none before they open', 25, [[702001]], undefined],
  [
    'none of the same level',
    30,
    [
      [700001, 10, 2, WARRIOR],
      [702001, 10, 0],
    ],
    undefined,
  ],
  [
    'one of another level and step',
    30,
    [
      [700001, 10, 2, WARRIOR],
      [700001, 0, 3],
    ],
    2,
  ],
])('picks a talisman: %s', (_, lv, talismans, best) => {
  const worn = talismans.findIndex(([, , , hero]) => hero) + 1;
  const found = betterTreasure(tables, owning({ lv, talismans }), 'talismans', { ...hero, talismanID: worn });
  expect(found?.id).toBe(best);
});

it('replaces a talisman that is gone', () => {
  const player = owning({ talismans: [[700001]] });
  expect(betterTreasure(tables, player, 'talismans', { ...hero, talismanID: 99 })?.id).toBe(1);
});

it('shows hints only for possible upgrades, and only on deployed heroes', () => {
  const idle = owning({});
  expect(hasHint(heroHints(tables, idle, hero))).toBe(false);
  const equipped = owning({
    lv: 33,
    equips: [[500001, 0, WARRIOR], [510001]],
    talismans: [[700001]],
    pets: [[710001]],
  });
  const rich: PlayerState = { ...equipped, items: new Map([[600030, 1e6]]), user: { ...equipped.user, gold: 1e6 } };
  expect(heroHints(tables, rich, hero)).toEqual({
    level: true,
    star: false,
    break: false,
    wear: true,
    strengthen: true,
    forge: true,
    talisman: false,
    pet: true,
  });
  expect(canGrow(heroHints(tables, equipped, hero))).toBe(false);
  expect(hasHint(heroHints(tables, { ...rich, formations: new Map() }, hero))).toBe(false);
});

it('lists worn gear first, then by quality, level and arrival', () => {
  const { equips, talismans } = owning({
    equips: [[599999], [500001], [500001], [500001, 3], [500004], [500001, 0, WARRIOR], [500001, 0, OTHER]],
    talismans: [[700001], [702001], [700001, 0, 0, WARRIOR], [700001, 5], [700001, 0, 1]],
  });
  expect(sortEquips(tables, equips.values()).map(({ id }) => id)).toEqual([7, 6, 5, 4, 2, 3, 1]);
  expect(sortTreasures(tables, talismans.values()).map(({ id }) => id)).toEqual([3, 2, 5, 4, 1]);
});
