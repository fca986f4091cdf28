import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { parkHeroes } from '../../../common/rules/recruit.ts';
import { DAY, MINUTE } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';
import { builtTables } from '../../testing/tables.ts';

const game = useGame();
const [FOREST_VOUCHER, PARK_CARD] = [601003, 601004];
const { eEC_Draw_ConfigError, eEC_Draw_NotEnoughItem, eEC_LessLevel, eEC_InvalidParam } = MSG_ERROR_CODE;

const enter = (lv = 9, account = 'drawer1') =>
  game().enterPrepared(account, { lv, heroes: 1, gear: false, riches: false });
const give = (player: TestPlayer, id: number, amount: number) => game().dev.give(player.account, [{ id, amount }]);
const draw = (player: TestPlayer, type: number) => player.ask('c2s_draw_req', { type });
const limitDraw = (player: TestPlayer, index = 0) => player.ask('c2s_ssr_draw_req', { index });
const claim = (player: TestPlayer, progress: number, index = 0) =>
  player.ask('c2s_ssr_draw_got_reward_req', { index, progress });
const tomorrowNoon = () => new Date(Date.now() + DAY).setHours(12, 0, 0, 0);

test('a draw below the level, from an unknown pool or without cards is refused', async () => {
  expect((await draw(await enter(8, 'early1'), 1)).code).toBe(eEC_LessLevel);
  const player = await enter();
  await give(player, PARK_CARD, 8);
  expect((await draw(player, 4)).code).toBe(eEC_Draw_ConfigError);
  expect(await draw(player, 3)).toMatchObject({ code: eEC_Draw_NotEnoughItem, type: 3, data: [] });
});

test('the clowns are free five times a day, four minutes apart', async () => {
  const noon = tomorrowNoon();
  const player = await enter();
  const codes = [];
  for (const minutes of [0, 3, 5, 10, 15, 20, 25, 24 * 60]) {
    await game().dev.setTime(noon + minutes * MINUTE);
    codes.push((await draw(player, 1)).code);
  }
  expect(codes).toEqual([0, eEC_Draw_NotEnoughItem, 0, 0, 0, 0, eEC_Draw_NotEnoughItem, 0]);
});

test('the first forest draw is a free new hero; later ones take the voucher before the card', async () => {
  const heroes = [1, 2, 3].map(quality => parkHeroes(builtTables, quality));
  const newHeroes = heroes.map(ids => ids.at(-1));
  const owned = heroes.flatMap(ids => ids.slice(0, -1).map(id => ({ id, amount: 1 })));
  for (const account of ['first1', 'first2', 'first3', 'first4', 'first5']) {
    const newcomer = await enter(9, account);
    await game().dev.give(account, owned);
    expect(newHeroes).toContain((await draw(newcomer, 2)).data[0]!.id);
  }
  const player = await enter();
  await give(player, FOREST_VOUCHER, 1);
  await give(player, PARK_CARD, 1);
  const taken = [];
  for (let i = 0; i < 3; i++) {
    await draw(player, 2);
    taken.push(player.last('s2c_del_player_item_notify')?.id);
  }
  expect(taken).toEqual([undefined, FOREST_VOUCHER, PARK_CARD]);
});

test('every ten-draw holds an SSR, which is news, and marks each hero that is already owned', async () => {
  const player = await enter();
  await give(player, PARK_CARD, 9 * 20);
  const owned = new Set<number | undefined>();
  for (let i = 0; i < 20; i++) {
    const { data } = await draw(player, 3);
    const lastSSR = data.findLast(({ id = 0 }) => id > 903_000);
    expect(data).toHaveLength(10);
    expect(player.last('s2c_notice_notify')?.data?.content_param.slice(1)).toEqual(['250', `${lastSSR?.id}`]);
    for (const { id, hero_repeat } of data) {
      if (owned.has(id)) expect(hero_repeat).toBe(1);
      owned.add(id);
    }
  }
});

test('the VIP gift heroes come neither from the parks nor from the lamp', () => {
  const obtainable = [...parkHeroes(builtTables, 3), ...builtTables.lamp.heroes.map(({ hero }) => hero)];
  expect([903027, 903028, 903029, 903030].filter(id => obtainable.includes(id))).toEqual([903027]);
});

test('limited draws fill the points; the fourth chest empties them; a round has thirty draws', async () => {
  await game().dev.setTime(tomorrowNoon());
  const player = await enter(1);
  expect((await limitDraw(player, 2)).code).toBe(eEC_Draw_ConfigError);
  expect((await claim(player, 250)).code).toBe(eEC_InvalidParam);
  await give(player, SystemID.MONEY, 250 * 40);
  for (let i = 0; i < 20; i++) expect((await limitDraw(player, i % 2)).code).toBe(0);
  expect((await limitDraw(player)).code).toBe(eEC_InvalidParam);

  const codes = [];
  for (const point of [300, 250, 250, 1000, 500, 750, 250]) codes.push((await claim(player, point)).code);
  expect(codes).toEqual([eEC_Draw_ConfigError, 0, eEC_InvalidParam, 0, 0, 0, eEC_InvalidParam]);
  for (let i = 0; i < 10; i++) expect((await limitDraw(player)).code).toBe(0);
  expect((await limitDraw(player)).code).toBe(eEC_InvalidParam);
  await claim(player, 250);

  await game().dev.setTime(tomorrowNoon() + 2 * DAY);
  const returned = game().connect(player.account);
  await returned.signIn();
  const carriedOver = { round: 3, draw_count: 0, progress: 500, reward_got: [250] };
  expect(returned.last('s2c_sync_ssr_draw_info')).toMatchObject(carriedOver);
});
