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
  expect(vitality()).toMatchObject({ type: SystemID.VITALITY, value: 350 });

  await game().dev.setTime(noon(1));
  expect([await eat(), await eat()]).toEqual([0, MSG_ERROR_CODE.eEC_EverydayVitality_HasGotGift]);
  await game().dev.setTime(noon(1) + 2 * HOUR);
  expect(await eat()).toBe(MSG_ERROR_CODE.eEC_EverydayVitality_NotInTime);
  await game().dev.setTime(noon(1) + 6 * HOUR);
  expect(await eat()).toBe(0);
  expect(await buy()).toBe(0);
  expect(vitality()).toMatchObject({ value: 500 });
});

test('vitality regenerates up to its cap', async () => {
  await game().enter('abc123');
  await game().dev.give('abc123', [{ id: SystemID.VITALITY, amount: -100 }]);
  const spent = Date.now();
  const vitalityAfter = async (minutes: number) => {
    await game().dev.setTime(spent + minutes * MINUTE);
    const again = game().connect('abc123');
    await again.signIn();
    return again.last('s2c_player_attribute_notify')?.vitality;
  };
  expect([await vitalityAfter(29), await vitalityAfter(61), await vitalityAfter(1000)]).toEqual([200, 220, 300]);
});
