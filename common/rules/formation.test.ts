/*
 * Checks how heroes are placed, moved, swapped and removed in a formation, and how assistants are
 * assigned to their sites. Both are maps from a position or site, counted from 1, to a hero id,
 * and position 2 is closed throughout. The editing functions return the resulting map, while the
 * refusal functions return a toast, or undefined if the change is allowed. The two halves depend
 * on each other, since a hero cannot fight in the default formation and assist at once.
 */
import { describe, expect, it } from 'vitest';
import { checkedTables } from '../../content/check.ts';
import {
  areAssistantsAllowed,
  formationFault,
  maxAssistants,
  refuseAssistant,
  refuseHero,
  refuseRemoval,
  swapped,
  withAssistant,
  withHero,
  withoutAssistant,
  withoutHero,
} from './formation.ts';
import { BattleArrayType, type Lineup, newPlayer, type PlayerState } from './player.ts';

const { tables } = checkedTables();
const { Default, WorldBoss } = BattleArrayType;

const hero = (id: number) => ({ id, lv: 1, star: 1, talismanID: 0, petID: 0, breakStep: 0 });
/**
 * Level 40 is the lowest tested level with assistant sites, and it gives four, which the site
 * checks below depend on. Positions go into the default formation only, and assistants take sites
 * from 1 without gaps.
 */
const player = (owned: number[], positions: [number, number][] = [], assistants: number[] = []): PlayerState => {
  const start = newPlayer();
  return {
    ...start,
    user: { ...start.user, lv: 40 },
    heroes: new Map(owned.map(id => [id, hero(id)])),
    formations: new Map([[Default, new Map(positions)]]),
    assistants: new Map(assistants.map((id, index) => [index + 1, id])),
  };
};

describe('positions', () => {
  it('fill in order and leave out the closed one', () => {
    let heroes: Lineup = new Map();
    // Without a position, a hero takes the first free open one, and each result is the input for
    // the next call.
    for (const id of [11, 12, 13, 14, 15]) heroes = withHero(tables, heroes, id);
    expect([...heroes]).toEqual([
      [1, 11],
      [3, 12],
      [4, 13],
      [5, 14],
      [6, 15],
    ]);
    // Hero 16 is owned and not placed, so a full formation is the only reason left to refuse it.
    const full = player([11, 12, 13, 14, 15, 16], [...heroes]);
    expect(refuseHero(tables, full, Default, 16)).toBe('阵法已满，请先下阵一个英雄。');
  });

  it.each([
    [
      'to a free position',
      4,
      [
        [3, 12],
        [4, 11],
      ],
    ],
    [
      'nowhere when it is taken',
      3,
      [
        [1, 11],
        [3, 12],
      ],
    ],
    [
      'nowhere when it is closed',
      2,
      [
        [1, 11],
        [3, 12],
      ],
    ],
  ])('move a hero %s', (_, position, expected) => {
    const heroes = new Map([
      [1, 11],
      [3, 12],
    ]);
    // Spreading the map into an array makes the order of entries count too, so a moved hero must
    // also come out in position order.
    expect([...withHero(tables, heroes, 11, position)]).toEqual(expected);
  });

  // Unlike a move, a swap with a taken position succeeds: 11 and 12 trade places. With an empty
  // position it works as a move.
  it.each([
    [
      'with a hero',
      3,
      [
        [1, 12],
        [3, 11],
      ],
    ],
    [
      'with an empty position',
      4,
      [
        [3, 12],
        [4, 11],
      ],
    ],
    [
      'but never with the closed one',
      2,
      [
        [1, 11],
        [3, 12],
      ],
    ],
  ])('swap %s', (_, other, expected) => {
    expect([
      ...swapped(
        tables,
        new Map([
          [1, 11],
          [3, 12],
        ]),
        1,
        other,
      ),
    ]).toEqual(expected);
  });

  it('refuse a hero that is placed, assisting or not owned, and keep the last hero', () => {
    const who = player([11, 12], [[1, 11]], [12]);
    expect(refuseHero(tables, who, Default, 11)).toBe('英雄已上阵');
    // Naming a position turns the request into a move, so being placed already is no longer a
    // reason to refuse.
    expect(refuseHero(tables, who, Default, 11, 3)).toBeUndefined();
    expect(refuseHero(tables, who, Default, 12)).toBe('英雄已在助阵位上');
    expect(refuseHero(tables, who, Default, 13)).toBe('英雄未激活');
    expect(refuseRemoval(tables, who, Default, 11)).toBe('必须保留一个喵星人在阵法上');
    expect(refuseRemoval(tables, who, Default, 12)).toBe('英雄处于助阵位');
    // An assistant of the default formation may still join and leave the world boss formation.
    expect(refuseHero(tables, who, WorldBoss, 12)).toBeUndefined();
    // Two heroes stand here, so the rule that keeps the last hero cannot be what decides the
    // removal of 12.
    const gunners = new Map([
      [1, 12],
      [3, 11],
    ]);
    const firing = { ...who, formations: new Map([[WorldBoss, gunners]]) };
    expect(refuseRemoval(tables, firing, WorldBoss, 12)).toBeUndefined();
    // The remaining hero stays at position 3 and does not move up to the free position 1.
    expect([
      ...withoutHero(
        tables,
        new Map([
          [1, 11],
          [3, 12],
        ]),
        11,
      ),
    ]).toEqual([[3, 12]]);
  });

  // The fault names the part that is wrong: no heroes, the closed position 2, or a hero that is
  // placed twice, not owned (13) or assisting (12). The last row passes, so position 1 may stay
  // empty.
  it.each([
    ['empty', []],
    ['position', [[2, 11]]],
    [
      'hero',
      [
        [1, 11],
        [3, 11],
      ],
    ],
    ['hero', [[1, 13]]],
    ['hero', [[1, 12]]],
    [undefined, [[4, 11]]],
  ] as [string | undefined, [number, number][]][])('sent by a client: %s', (fault, sent) => {
    expect(formationFault(tables, player([11, 12], [], [12]), Default, new Map(sent))).toBe(fault);
  });
});

describe('assistant sites', () => {
  // The rows sit on both sides of a threshold: level 40 opens the first four sites at once, and
  // level 75 adds the tenth.
  it.each([
    [39, 0],
    [40, 4],
    [74, 9],
    [75, 10],
  ])('at level %i: %i', (lv, sites) => {
    expect(maxAssistants(tables, lv)).toBe(sites);
  });

  it('close their gaps when a hero joins, and keep them when one leaves', () => {
    const left = withoutAssistant(
      new Map([
        [1, 11],
        [2, 12],
        [3, 13],
      ]),
      11,
    );
    expect([...left]).toEqual([
      [2, 12],
      [3, 13],
    ]);
    // Joining renumbers everyone from site 1: 12 moves from 2 to 1, 13 from 3 to 2, and the
    // newcomer 14 gets site 3.
    expect([...withAssistant(left, 14)]).toEqual([
      [1, 12],
      [2, 13],
      [3, 14],
    ]);
  });

  it('take owned heroes that do not fight', () => {
    const who = player([11, 12, 13], [[1, 11]], [12]);
    expect(refuseAssistant(tables, who, 12)).toBe('英雄已助阵');
    expect(refuseAssistant(tables, who, 11)).toBe('英雄已上阵');
    expect(refuseAssistant(tables, who, 14)).toBe('英雄未激活');
    // A whole map is judged differently from one request: 12 may be sent although it assists
    // already, and sites 2 and 3 may stay empty.
    expect(
      areAssistantsAllowed(
        tables,
        who,
        new Map([
          [1, 12],
          [4, 13],
        ]),
      ),
    ).toBe(true);
    // Level 40 gives four sites, so site 4 above is the last allowed and site 5 is too high. Hero
    // 11 fails below because it fights.
    expect(areAssistantsAllowed(tables, who, new Map([[5, 13]]))).toBe(false);
    expect(areAssistantsAllowed(tables, who, new Map([[1, 11]]))).toBe(false);
  });
});
