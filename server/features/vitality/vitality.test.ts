/*
 * Moves the game's clock to chosen times and checks what vitality is sold, served and regenerated.
 * The expected numbers build on a newcomer's 300 vitality, which is also the cap, and on 10 points
 * for every 30 minutes below it. Within a test each visit continues from the amount and time that
 * the previous one left, so the order of the calls matters.
 */
import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { HOUR, MINUTE, startOfDay } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';

const game = useGame();
const noon = (daysLater: number) => new Date(startOfDay(Date.now(), daysLater)).setHours(12);

test('vitality is sold once a day without VIP, and served at the banquet', async () => {
  const player = await game().enter('abc123');
  const buy = async () => (await player.ask('c2s_buy_vitality_request')).err_code;
  const eat = async () => (await player.ask('c2s_everyday_vitality_get_request')).err_code;
  const vitality = () => player.last('s2c_update_player_attribute_notify');

  expect(await buy()).toBe(MSG_ERROR_CODE.eEC_Shop_NotEnoughMoney);
  await game().dev.give('abc123', [{ id: SystemID.MONEY, amount: 100 }]);
  expect([await buy(), await buy()]).toEqual([0, MSG_ERROR_CODE.eEC_Vitality_BuyLimit]);
  // The 300 of a newcomer and the 50 bought, which go above the cap.
  expect(vitality()).toMatchObject({ type: SystemID.VITALITY, value: 350 });

  await game().dev.setTime(noon(1));
  expect([await eat(), await eat()]).toEqual([0, MSG_ERROR_CODE.eEC_EverydayVitality_HasGotGift]);
  await game().dev.setTime(noon(1) + 2 * HOUR);
  expect(await eat()).toBe(MSG_ERROR_CODE.eEC_EverydayVitality_NotInTime);
  // Six in the evening is the second banquet, so the meal at noon does not count against it.
  await game().dev.setTime(noon(1) + 6 * HOUR);
  expect(await eat()).toBe(0);
  expect(await buy()).toBe(0);
  // From 350, two banquets and a second purchase add 50 each. Nothing regenerates in between, as
  // the amount is above the cap.
  expect(vitality()).toMatchObject({ value: 500 });
});

test('vitality regenerates up to its cap, also for who keeps spending it', async () => {
  await game().enter('abc123');
  const start = noon(1);
  /** Signs in at a time, spends, and returns what was there before. */
  const visitAt = async (minutes: number, spent = 0) => {
    await game().dev.setTime(start + minutes * MINUTE);
    const again = game().connect('abc123');
    await again.signIn();
    await game().dev.give('abc123', [{ id: SystemID.VITALITY, amount: -spent }]);
    return again.last('s2c_player_attribute_notify')?.vitality;
  };
  expect(await visitAt(0, 100)).toBe(300);
  const visits = [];
  for (const minutes of [20, 40, 61, 80, 100, 121]) visits.push(await visitAt(minutes, 5));
  // Points arrive at minutes 30, 60, 90 and 120, although the visits are about 20 minutes apart
  // and each spends 5. If spending restarted the interval, none would ever be completed.
  expect(visits).toEqual([200, 205, 210, 205, 210, 215]);
  // An interval begins only as the amount falls below the cap.
  expect(await visitAt(1000, -50)).toBe(300);
  // The amount falls from 320 to 290 at minute 1040, so the next 10 points are due at 1070: not
  // yet there at 1060, but there at 1071.
  expect([await visitAt(1020, 30), await visitAt(1040, 30), await visitAt(1060)]).toEqual([350, 320, 290]);
  expect([await visitAt(1071), await visitAt(5000)]).toEqual([300, 300]);
});

test('after the clock was ahead, vitality regenerates as before', async () => {
  const player = await game().enter('abc123');
  const spendAt = async (time: number) => {
    await game().dev.setTime(time);
    await game().dev.give('abc123', [{ id: SystemID.VITALITY, amount: -10 }]);
    await player.ask('c2s_heartbeat_req');
    return player.last('s2c_update_player_attribute_notify')?.value;
  };
  expect(await spendAt(noon(300))).toBe(290);
  // Back at the earlier time nothing has regenerated, so 290 becomes 280. After 31 minutes 10
  // points have come back and are spent again, which gives 280 once more. A change time left in
  // the future would hold them back for months.
  expect([await spendAt(noon(1)), await spendAt(noon(1) + 31 * MINUTE)]).toEqual([280, 280]);
});
