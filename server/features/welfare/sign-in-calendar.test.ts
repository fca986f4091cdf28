import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { DAY, startOfDay } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';

const OPENED = new Date(2027, 2, 10, 12).getTime();
const game = useGame({ openingTime: OPENED });
const goToDay = (days: number) => game().dev.setTime(startOfDay(OPENED, days));

test('the sign-in calendar rewards days in a row, restarts after a missed day, and has milestones', async () => {
  const player = await game().enter('abc123');
  const sign = async () => (await player.ask('c2s_daily_sign_request')).err_code;
  const calendar = () => player.last('s2c_daily_sign_data_notify');
  const diamonds = () => player.last('s2c_update_player_attribute_notify');
  expect([await sign(), await sign()]).toEqual([0, MSG_ERROR_CODE.eEC_DailySign_AlreadySign]);
  expect(player.received.at(-2)?.name).toBe('s2c_daily_sign_data_notify');
  for (let day = 1; day <= 6; day++) {
    await goToDay(day);
    expect(await sign()).toBe(0);
  }
  expect(calendar()).toMatchObject({ daily_sign_day: 7, total_sign_day: 7 });
  expect(diamonds()).toMatchObject({ type: SystemID.MONEY, value: 80 });

  // The eighth day restarts the week and reaches the first milestone.
  await game().dev.setTime(startOfDay(OPENED, 7) + DAY / 2);
  await player.ask('c2s_heartbeat_req');
  expect(calendar()).toMatchObject({ daily_sign_day: 0, total_sign_day: 7 });
  await sign();
  expect(calendar()).toMatchObject({ daily_sign_day: 1, total_sign_day: 8 });
  expect(diamonds()).toMatchObject({ value: 160 });
  await goToDay(8);
  await sign();
  await goToDay(10);
  await sign();
  expect(calendar()).toMatchObject({ daily_sign_day: 1, total_sign_day: 10 });
});
