import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { DAY, startOfDay } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';
import { md5 } from '../../testing/player.ts';

const game = useGame();
const tomorrow = (days = 1) => game().dev.setTime(startOfDay(Date.now(), days));

test('a gift code gives its things once, until its last day', async () => {
  const player = await game().enter('abc123');
  const codes: { code: string; gift: number; until?: string }[] = JSON.parse(
    readFileSync('server/features/gift-code/gift-codes.json', 'utf8'),
  );
  const redeem = (cdk: string) => player.ask('c2s_get_cdkey_gift_request', { cdk });
  const maids = codes.find(({ gift }) => gift === 100004)!.code;
  expect(await redeem(maids)).toMatchObject({ err_code: 0, gift_id: 100004 });
  expect(player.last('s2c_add_player_item_notify')).toMatchObject({ id: SystemID.FOOD, delta: 10_000 });
  expect((await redeem(maids)).err_code).toBe(MSG_ERROR_CODE.eEC_Cdkey_HasGotGift);
  expect((await redeem(` ${maids}`)).err_code).toBe(MSG_ERROR_CODE.eEC_Cdkey_Invalid);

  const { code, until } = codes.find(({ until }) => until)!;
  await game().dev.setTime(Date.parse(`${until}T00:00`) + DAY);
  expect((await redeem(code)).err_code).toBe(MSG_ERROR_CODE.eEC_Cdkey_Expired);
  for (const { status } of [
    await fetch(`http://127.0.0.1:${game().server.port}/server/features/gift-code/gift-codes.json`),
  ])
    expect(status).toBe(404);
});

test('who brings a friend has a present for each, and one for telling others', async () => {
  const host = await game().enter('abc123');
  const guest = game().connect('abc124');
  await guest.register();
  const complete = guest.next('s2c_player_login_complete_notify');
  const { player_id: inviter_id } = host.last('c2g_player_handshake_response')!;
  const login = { account_name: 'abc124', password: md5('abc124'), server_id: 1, inviter_id };
  guest.send('c2l_player_login_request', login);
  await complete;
  const status = () => host.ask('c2s_invited_player_and_gift_status_request');
  expect((await status()).data).toMatchObject([
    { player_id: guest.last('c2g_player_handshake_response')?.player_id, gift_status: 0 },
  ]);
  expect(host.last('s2c_invite_player_success_notify')?.data).toMatchObject({ gift_status: 0 });

  const claim = async (idx: number) => (await host.ask('c2s_get_invite_suc_gift_request', { idx })).err_code;
  expect([await claim(2), await claim(1), await claim(1)]).toEqual([
    MSG_ERROR_CODE.eEC_InvalidParam,
    0,
    MSG_ERROR_CODE.eEC_Invite_HasGotGift,
  ]);
  // Coming back is not coming.
  const back = game().connect('abc124');
  await back.opened;
  back.send('c2l_player_login_request', login);
  await back.next('s2c_player_login_complete_notify');
  expect((await status()).data).toHaveLength(1);

  const share = async () => (await host.ask('c2s_get_invite_rand_gift_request')).err_code;
  const codes: unknown[] = [];
  for (let i = 0; i < 7; i++) codes.push(await share());
  expect(codes).toEqual([0, 0, 0, 0, 0, 0, MSG_ERROR_CODE.eEC_Share_GiftLimit]);
  expect(await status()).toMatchObject({ rand_gift_count: 6 });
  await tomorrow();
  expect(await share()).toBe(0);
});

test('the calendar gives more from day to day, begins anew after a missed one, and rewards many days', async () => {
  const player = await game().enter('abc123');
  const sign = async () => (await player.ask('c2s_daily_sign_request')).err_code;
  const calendar = () => player.last('s2c_daily_sign_data_notify');
  const diamonds = () => player.last('s2c_update_player_attribute_notify');
  expect([await sign(), await sign()]).toEqual([0, MSG_ERROR_CODE.eEC_DailySign_AlreadySign]);
  expect(player.told.at(-2)?.name).toBe('s2c_daily_sign_data_notify');
  for (let day = 1; day <= 6; day++) {
    await tomorrow(day);
    expect(await sign()).toBe(0);
  }
  expect(calendar()).toMatchObject({ daily_sign_day: 7, total_sign_day: 7 });
  expect(diamonds()).toMatchObject({ type: SystemID.MONEY, value: 80 });

  // The eighth day is the first again, and the first milestone.
  await game().dev.setTime(startOfDay(Date.now(), 7) + DAY / 2);
  await player.ask('c2s_heartbeat_req');
  expect(calendar()).toMatchObject({ daily_sign_day: 0, total_sign_day: 7 });
  await sign();
  expect(calendar()).toMatchObject({ daily_sign_day: 1, total_sign_day: 8 });
  expect(diamonds()).toMatchObject({ value: 160 });
  await tomorrow(8);
  await sign();
  await tomorrow(10);
  await sign();
  expect(calendar()).toMatchObject({ daily_sign_day: 1, total_sign_day: 10 });
});

test('editions of other platforms find their server and the notice', async () => {
  const ask = async (path: string) => {
    const response = await fetch(`http://127.0.0.1:${game().server.port}${path}`, {
      method: 'POST',
      body: 'channel=x',
    });
    return response.json();
  };
  const start = await ask('/statistic/client/init.html');
  expect(start).toMatchObject({
    err_code: 0,
    data: { server_list: [{ server_id: 1, login_server: `127.0.0.1:${game().server.port}` }] },
  });
  const { data } = await ask('/api/loginnotice/index.html');
  for (const member of ['id', 'title', 'content', 'type']) expect(data[member], member).toBeTypeOf('string');
});
