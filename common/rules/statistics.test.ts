/*
 * Checks a hero's statistics and fighting power against fixed figures, using one set of tables
 * that all the tests share. Small builders fill in plain defaults, so a case names only what
 * matters to it. Many expectations start from the same bare level 10 hero with 5040 life, 180
 * attack and 90 defence, and write each bonus as a separate term. The figures depend on the table
 * data, so a change of content can fail these tests without a change of code.
 */
import { describe, expect, it } from 'vitest';
import { checkedTables } from '../../content/check.ts';
import { type EquipState, type HeroState, newPlayer, type PlayerState, type TreasureState } from './player.ts';
import { heroPower, heroStatistics, lineupPower } from './statistics.ts';

const { tables } = checkedTables();

const WARRIOR = 901001;
const hero = (id: number, more: Partial<HeroState> = {}): HeroState => ({
  id,
  lv: 10,
  star: 1,
  talismanID: 0,
  petID: 0,
  breakStep: 0,
  ...more,
});
const byID = <T extends { id: number }>(...list: T[]) => new Map(list.map(one => [one.id, one]));
const player = (more: Partial<PlayerState>): PlayerState => ({ ...newPlayer(), ...more });
/**
 * Fills formation 0, with positions counted from 1 in the order of the arguments. `lineupPower`
 * reads this formation when it is given no line-up.
 */
const formation = (...ids: number[]) => new Map([[0, new Map(ids.map((id, index) => [index + 1, id]))]]);

describe('hero statistics', () => {
  // Star 2 turns 5040 life into 6048, a factor of 1.2; break rows are added after that factor. The
  // 30 defence that arrives at step 3 is still there at step 10, although only the extra row of
  // the present step is looked up, so that row must carry the earlier talents too.
  it.each([
    ['a star multiplies what the levels gave', hero(WARRIOR), { hp: 5040, atk: 180, def: 90 }],
    ['', hero(WARRIOR, { star: 2 }), { hp: 6048, atk: 216, def: 108 }],
    ['fractions are kept', hero(902001, { lv: 1 }), { hp: 2620.8, atk: 93.6, def: 46.8 }],
    ['a break adds its row', hero(WARRIOR, { breakStep: 1 }), { hp: 5040 + 840, atk: 210, def: 105 }],
    ['a talent comes with its break', hero(WARRIOR, { breakStep: 3 }), { hp: 5040 + 3696, atk: 312, def: 156 + 30 }],
    [
      'and none is ever lost',
      hero(WARRIOR, { breakStep: 10 }),
      { hp: 5040 + 33600 + 8400, atk: 1380 + 120, def: 690 + 30 },
    ],
  ])('%s', (_, who, expected) => {
    const found = heroStatistics(tables, newPlayer(), who);
    expect(found.hp).toBeCloseTo(expected.hp);
    expect(found.atk).toBeCloseTo(expected.atk);
    expect(found.def).toBeCloseTo(expected.def);
  });

  it('counts a combination only while all its members are deployed', () => {
    const [knight, ninja] = [903001, 903017];
    const heroes = byID(hero(knight), hero(ninja));
    const alone = heroStatistics(tables, player({ heroes, formations: formation(knight) }), hero(knight));
    const assisted = player({ heroes, formations: formation(knight), assistants: new Map([[1, ninja]]) });
    const together = heroStatistics(tables, assisted, hero(knight));
    // The bonus may fall on any of the three statistics, so the test takes the largest ratio: 1000
    // ten-thousandths give 1.1.
    const gain = [together.hp / alone.hp, together.atk / alone.atk, together.def / alone.def];
    expect(Math.max(...gain)).toBeCloseTo(1.1);
    expect(heroStatistics(tables, assisted, hero(knight), false, true)).toEqual(alone);
  });

  it('takes the resonance that the weakest of ten assistants has reached', () => {
    const assistants = Array.from({ length: 10 }, (_, index) => hero(901011 + index, { lv: 42 }));
    // The warrior stands in no formation and still gains, because resonance is worked out from the
    // player alone.
    const resonant = player({
      heroes: byID(hero(WARRIOR), ...assistants),
      assistants: new Map(assistants.map(({ id }, index) => [index + 1, id])),
      resonateLv: 5,
    });
    expect(heroStatistics(tables, resonant, hero(WARRIOR)).hp).toBe(5040 + 2100 * 3);
    const nine = { ...resonant, assistants: new Map([...resonant.assistants].slice(1)) };
    expect(heroStatistics(tables, nine, hero(WARRIOR)).hp).toBe(5040);
  });

  it('adds worn gear with its master level, talisman, pet and the bonus of the position', () => {
    const equip = (id: number, tplId: number): EquipState => ({ id, tplId, lv: 5, hero: WARRIOR });
    const talisman: TreasureState = { id: 9, tplId: 700004, lv: 5, step: 1, hero: WARRIOR };
    const equips = byID(equip(1, 500001), equip(2, 510001), equip(3, 520001), equip(4, 530001));
    const wearing = player({
      heroes: byID(hero(WARRIOR)),
      equips,
      talismans: byID(talisman),
      formations: new Map([[1, new Map([[3, WARRIOR]])]]),
      positionBonuses: new Map([[3, { hp: 600, atk: 0, def: 0 }]]),
    });
    // The talisman is found through the `talismanID` of the hero passed in, not through the copy
    // in `heroes`, which has 0 there.
    const found = heroStatistics(tables, wearing, hero(WARRIOR, { talismanID: 9 }));
    // Weapon 15 + 5 x 4, master 6; level 5 doubles the talisman's 60, the first step adds them once more.
    expect(found.atk).toBe(180 + 35 + 6 + 120 + 60);
    // Clothes and helmet 210 + 5 x 56 each, master 168; talisman 3360, its first talent 500, its step 1680.
    expect(found.hp).toBe(5040 + 2 * 490 + 168 + 3360 + 500 + 1680 + 600);
    const undressed = { ...wearing, equips: new Map([...equips].slice(1)) };
    expect(heroStatistics(tables, undressed, hero(WARRIOR, { talismanID: 9 })).def).toBe(found.def - 3);
  });

  it('logs an unknown id once and carries on', () => {
    const warn = console.warn;
    const told: string[] = [];
    console.warn = (text: string) => told.push(text);
    try {
      // Three lookups fail here: the gear's template, star 9, which falls back to a coefficient of
      // 1, and hero 999999, whose power is 0.
      const odd = player({ equips: byID({ id: 1, tplId: 599999, lv: 1, hero: WARRIOR }) });
      for (let turn = 0; turn < 2; turn++) {
        expect(heroStatistics(tables, odd, hero(WARRIOR, { star: 9 })).hp).toBe(5040);
        expect(heroPower(tables, odd, hero(999999))).toBe(0);
      }
    } finally {
      console.warn = warn;
    }
    // Two turns with three unknown ids give three warnings, not six. An earlier test that used one
    // of these ids would lower the count.
    expect(told).toHaveLength(3);
  });
});

it('sums the power of the heroes that the player owns', () => {
  const heroes = byID(hero(901001), hero(901002));
  // 901003 is deployed but not owned, so it adds nothing.
  const both = player({ heroes, formations: formation(901001, 901002, 901003) });
  expect(lineupPower(tables, both)).toBe(heroPower(tables, both, hero(901001)) + heroPower(tables, both, hero(901002)));
  // 655.2 + 360 + 180 = 1195.2, cut to 1195 for each hero before the sum.
  expect(heroPower(tables, both, hero(901001))).toBe(Math.trunc(5040 * 0.13 + 180 * 2 + 90 * 2));
});
