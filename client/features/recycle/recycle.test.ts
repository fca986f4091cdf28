// Tests the recycle model against the real server.
import { expect, test } from 'vitest';
import { RecycleType } from '../../../common/enums/recycle.ts';
import { SystemID } from '../../../common/ids.ts';
import { sumItems } from '../../../common/rules/items.ts';
import { recycleReturns } from '../../../common/rules/recycle.ts';
import { settled } from '../../../tests/game.ts';
import { useSignedInGame } from '../../../tests/signed-in-game.ts';
import { GameData } from '../../app/GameData.ts';

const ACCOUNT = 'recycler1';
const server = useSignedInGame(ACCOUNT);

test('each of two rebirths in a row shows its own returns', async () => {
  const { BattleArrayProxy, ItemProxy, RecycleProxy, RoleProxy } = GameData;
  await server().give(ACCOUNT, [
    // The first five join the formation, which keeps them from being reborn.
    ...[902001, 902002, 902003, 902004, 902005, 902006, 902007].map(id => ({ id, amount: 1 })),
    ...[SystemID.FOOD, SystemID.GOLD, SystemID.MONEY].map(id => ({ id, amount: 100_000 })),
    { id: SystemID.LEVEL, amount: 9 },
  ]);
  await settled();
  // Heroes in the formation are no candidates, so the level-ups must go to two that are outside
  // it.
  const free = RoleProxy.heroInfos.filter(({ id }) => !BattleArrayProxy.isInBattleArray(id)).slice(0, 2);
  for (const [index, { id }] of free.entries()) {
    // The first hero gets one level-up and the second two, so their returns differ. If one rebirth
    // showed the other's returns, the sum at the end would not match.
    for (let level = 0; level <= index; level++) RoleProxy.requestHeroLvUp(id);
  }

  const candidates = RecycleProxy.getCandidates(RecycleType.HeroReborn);
  // Worked out before any request goes out, while both heroes still have their levels.
  const promised = recycleReturns(candidates);
  // Both requests leave without a wait between them, which is the case under test.
  for (const hero of candidates) RecycleProxy.requestRecycle(RecycleType.HeroReborn, [hero]);
  await settled();
  // Makes sure that the loop above really sent two rebirths; with fewer, the sum below would prove
  // little.
  expect(candidates).toHaveLength(2);
  // One popup shows both if the replies come together.
  expect(sumItems(ItemProxy.shift(), ItemProxy.shift())).toEqual(promised);
});
