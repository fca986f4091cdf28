// Vitality: regeneration, purchase and the daily banquets.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { buyPowerTable, everydayGetPowerTable, powerTable } from '../common/tables/vitality.ts';
import { pricesByVip } from './vip-levels.ts';

const { VITALITY } = SystemID;

export const power: DraftOf<typeof powerTable> = {
  powerMax: 300,
  cd: 30 * 60,
  number: 10,
  powerHelp: `1.每30分钟恢复10点体力，VIP恢复得更多；
2.自然恢复的上限是300点，吃下去的不算；
3.每天11点和17点有宴会，每次可领50点；
4.好友每天会送你体力，记得回礼；
5.实在等不及，可以用钻石买体力。`,
};

export const buyPower: DraftOf<typeof buyPowerTable> = {
  prowerNumber: 50,
  numbers: pricesByVip([[15], [30], [], [30], [30], [45], [45], [45], [60, 60], [60, 80], [80, 80]]),
};

export const everydayGetPower: DraftOf<typeof everydayGetPowerTable> = {
  openLv: 1,
  help: '11-13点、17-19点参加宴会可以恢复50点体力哦',
  reward: [{ id: VITALITY, amount: 50 }],
  times: [
    { openTime: '11:00', endTime: '13:00' },
    { openTime: '17:00', endTime: '19:00' },
  ],
};
