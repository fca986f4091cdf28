import { expect, test } from 'vitest';
import { getSystemType, SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { checkedTables } from '../../../content/check.ts';
import { useGame } from '../../testing/game.ts';

const game = useGame();
const { tables } = checkedTables();
const ACCOUNT = 'abc123';
const GREEN_GEAR_BOX = 601041;
const MINER_PACK = 601062;

const give = (...items: [id: number, amount: number][]) =>
  game().dev.give(
    ACCOUNT,
    items.map(([id, amount]) => ({ id, amount })),
  );
const enter = (lv: number) => game().enterPrepared(ACCOUNT, { lv, heroes: 1, gear: false, riches: false });

test('a pack gives its whole content, and a refused use spends nothing', async () => {
  const player = await enter(10);
  await give([MINER_PACK, 3]);
  const use = (item_id: number, use_num: number) => player.ask('c2s_use_item_request', { item_id, use_num });
  for (const [id, count, code] of [
    [609999, 1, MSG_ERROR_CODE.eEC_Item_ConfigNotFound],
    [SystemID.FOOD, 1, MSG_ERROR_CODE.eEC_Item_TypeNotFound],
    [MINER_PACK, 0, MSG_ERROR_CODE.eEC_InvalidParam],
    [MINER_PACK, 4, MSG_ERROR_CODE.eEC_Item_NotEnough],
    [GREEN_GEAR_BOX, 2 ** 32 - 1, MSG_ERROR_CODE.eEC_Item_NotEnough],
  ] as const) {
    expect((await use(id, count)).err_code).toBe(code);
  }
  expect((await use(MINER_PACK, 3)).rewards).toMatchObject([
    { id: SystemID.GOLD, amount: 15_000 },
    { id: SystemID.FOOD, amount: 3000 },
  ]);
  expect(player.last('s2c_del_player_item_notify')).toMatchObject({ id: MINER_PACK, count: 0 });
});

test('each box draws anew, and boxes that would overfill the bag stay shut', async () => {
  const player = await enter(10);
  // With the four pieces of a newcomer there is room for 40 more.
  await give([500001, 156], [GREEN_GEAR_BOX, 41]);
  const use = (use_num: number) => player.ask('c2s_use_item_request', { item_id: GREEN_GEAR_BOX, use_num });
  expect((await use(41)).err_code).toBe(MSG_ERROR_CODE.eEC_PackageFull);

  const { rewards } = await use(40);
  expect(rewards.length).toBeGreaterThan(1);
  expect(rewards.every(({ id = 0 }) => getSystemType(id) === 'EQUIPMENT')).toBe(true);
  expect(rewards.reduce((sum, { amount = 0 }) => sum + amount, 0)).toBe(40);
  expect(player.last('s2c_del_player_item_notify')).toMatchObject({ id: GREEN_GEAR_BOX, count: 1 });
  expect((await use(1)).err_code).toBe(MSG_ERROR_CODE.eEC_PackageFull);
});

test.each([
  { request: 'c2s_magic_equip_compose_request', table: 'magic_equip', added: 's2c_magic_equip_add_notify', news: 4003 },
  { request: 'c2s_pet_compose_request', table: 'pet_equip', added: 's2c_pet_add_notify', news: 4004 },
] as const)('$request needs level, pieces and room; an SSR is news', async ({ request, table, added, news }) => {
  const { openLv, templates } = tables[table];
  const [common, rare] = [1, 3].map(quality => [...templates.values()].find(each => each.quality === quality)!);
  const player = await enter(openLv - 1);
  const neighbour = await game().enter('xyz789');
  const compose = (config_id: number) => player.ask(request, { config_id });

  await give([common!.pieceID, 2 * common!.pieceNum - 1], [rare!.pieceID, 2 * rare!.pieceNum], [common!.id, 198]);
  expect((await compose(common!.id)).err_code).toBe(MSG_ERROR_CODE.eEC_LessLevel);
  await give([SystemID.LEVEL, 1]);
  expect((await compose(500001)).err_code).toBe(MSG_ERROR_CODE.eEC_Item_ConfigNotFound);
  const notice = neighbour.next('s2c_notice_notify');
  const { serial_id } = await compose(common!.id);
  expect(player.last(added)?.data).toMatchObject([{ serial_id, config_id: common!.id }]);
  expect((await compose(common!.id)).err_code).toBe(MSG_ERROR_CODE.eEC_Item_NotEnough);

  expect((await compose(rare!.id)).err_code).toBe(0);
  const { prefab_id, content_param } = (await notice).data!;
  expect([prefab_id, content_param?.at(-1)]).toEqual([news, `${rare!.id}`]);
  expect((await compose(rare!.id)).err_code).toBe(MSG_ERROR_CODE.eEC_PackageFull);
});
