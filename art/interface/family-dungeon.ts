// The pictures of the family dungeon.
import type { Atlases } from '../kit/atlas.ts';
import { bold, flat, INK, oval, place } from '../kit/draw.ts';
import { centred } from '../kit/picture.ts';
import { MONSTERS } from '../parts/monsters.ts';

/** The demon king's three houses. */
const lair = (turn: number) =>
  centred(
    260,
    220,
    flat(oval(4, 92, 104, 14), INK, 0.24) + place(0, 88, bold(MONSTERS[[5, 17, 14][turn]!]!(), 3), { scale: 0.63 }),
  );

export const familyDungeonAtlases: Atlases = {
  familydungeon: Object.fromEntries([0, 1, 2].map(i => [`jiazumowangbz_0${i + 1}`, lair(i)])),
};
