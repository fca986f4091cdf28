// Tests what the bag's buttons ask of the real server.
import { expect, test } from 'vitest';
import { closeRewardPopup, seen, settled } from '../../../tests/game.ts';
import { useSignedInGame } from '../../../tests/signed-in-game.ts';
import { GameData } from '../../app/GameData.ts';
import { composeTreasure } from '../../model/treasure-actions.ts';
import { useItem } from './use-item.ts';

const [GREEN_GEAR_BOX, SUN_BOW, SUN_BOW_PIECE] = [601041, 700001, 620001];

const server = useSignedInGame('packrat1');

test('a double tap on the last box is refused the second time, and one on pieces for two treasures makes one', async () => {
  await server().give('packrat1', [
    { id: 1, amount: 25 },
    { id: GREEN_GEAR_BOX, amount: 1 },
    { id: SUN_BOW_PIECE, amount: 20 },
  ]);
  await settled();
  for (const tap of [() => useItem(GREEN_GEAR_BOX), () => composeTreasure(SUN_BOW)]) {
    closeRewardPopup();
    tap();
    tap();
    await settled();
    expect(seen.open.has('GetItemView')).toBe(true);
  }
  expect(seen.toasts).toEqual(['物品不足']);
  expect(GameData.ItemProxy.getItemCount(SUN_BOW_PIECE)).toBe(10);
});
