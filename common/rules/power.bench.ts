// Measures how long it takes to compute the fighting power of a fully equipped line-up.

import { checkedTables } from '../../content/check.ts';
import { atMost, type Figure, medianMs } from '../../tools/figures.ts';
import { newPlayer, type PlayerState } from './player.ts';
import { lineupPower } from './statistics.ts';

/**
 * Calls timed together as one round. The round's time is divided by this count again, so the
 * reported figure is for one call.
 */
const RUNS = 400;

export default function measure(): Figure[] {
  const { tables } = checkedTables();
  const player = fullPlayer();
  // The tables and the player are built before the timed callback, so their cost stays out of the
  // figure.
  const roundMs = medianMs(() => {
    for (let run = 0; run < RUNS; run++) lineupPower(tables, player);
  });
  return [atMost('fighting power of a full line-up', roundMs / RUNS, 2, 'ms')];
}

/** A player with five fighters, ten assistants and full bags. */
function fullPlayer(): PlayerState {
  // Heroes 0 to 4 fight, 5 to 14 assist, and the other 15 only fill the collection.
  const ids = Array.from({ length: 30 }, (_, index) => 903001 + index);
  // Treasures 0 to 29 name the hero at the same index as wearer; the remaining 170 lie in the bag
  // with hero 0.
  const treasures = (first: number) =>
    new Map(
      Array.from({ length: 200 }, (_, id) => [id, { id, tplId: first, lv: 50, step: 10, hero: ids[id] ?? 0 }] as const),
    );
  return {
    ...newPlayer(),
    heroes: new Map(
      ids.map((id, index) => [id, { id, lv: 100, star: 5, talismanID: index, petID: index, breakStep: 10 }]),
    ),
    equips: new Map(
      Array.from({ length: 200 }, (_, id) => {
        // Four consecutive pieces go to one hero, one for each slot: piece 5 has slot 1, template
        // 510015 and hero 903002. Pieces from 120 on are unworn.
        const slot = id % 4;
        return [id, { id, tplId: 500015 + slot * 10000, lv: 100, hero: ids[Math.floor(id / 4)] ?? 0 }] as const;
      }),
    ),
    talismans: treasures(702001),
    pets: treasures(712001),
    formations: new Map([[0, new Map([1, 3, 4, 5, 6].map((position, index) => [position, ids[index]!]))]]),
    assistants: new Map(ids.slice(5, 15).map((id, index) => [index + 1, id])),
    resonateLv: 20,
    positionBonuses: new Map([[1, { hp: 600, atk: 50, def: 20 }]]),
  };
}
