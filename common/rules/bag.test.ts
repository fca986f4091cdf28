import { expect, it } from 'vitest';
import { checkedTables } from '../../content/check.ts';
import { sortPieces } from './bag.ts';
import { newPlayer } from './player.ts';

const { tables } = checkedTables();

it('lists complete sets of pieces first, and the lower quality first within each group', () => {
  const [r, sr, ssr] = [1, 2, 3].map(quality =>
    [...tables.pet_equip.templates.values()].find(pet => pet.quality === quality),
  );
  const items = new Map([
    [r!.pieceID, r!.pieceNum - 1],
    [ssr!.pieceID, ssr!.pieceNum],
    [sr!.pieceID, sr!.pieceNum + 5],
  ]);
  const sorted = sortPieces(tables, { ...newPlayer(), items }, [...items.keys()]);
  expect(sorted).toEqual([sr!.pieceID, ssr!.pieceID, r!.pieceID]);
});
