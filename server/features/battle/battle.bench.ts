// How fast fights are simulated, and the pace and the win rates that the skills' numbers give.
import { checkedTables } from '../../../content/check.ts';
import { atLeast, atMost, type Figure, medianMs } from '../../../tools/figures.ts';
import { Dice } from '../../core/dice.ts';
import { wire } from '../../testing/player.ts';
import { Balance } from './balance.ts';
import { simulate } from './simulation/simulate.ts';

const FIGHTS = 1000;
/** The stars at which a hero has one, two, three and four skills. */
const STARS = [1, 2, 3, 5];

export default function measure(): Figure[] {
  const { tables } = checkedTables();
  const balance = new Balance(tables, 1);
  const dice = new Dice(1);
  const pairs = Array.from({ length: FIGHTS }, () => [balance.heroes(5), balance.heroes(5)] as const);
  const ms = medianMs(() => {
    for (const pair of pairs) wire.encode('s2c_battle_notify', simulate(tables, ...pair, dice).record);
  }, 3);
  return [
    atLeast('even fights of five against five, simulated and encoded', (FIGHTS * 1000) / ms, 1000, 'a second'),
    ...STARS.flatMap(star => rates(balance, star)),
  ];
}

function rates(balance: Balance, star: number): Figure[] {
  const { usual, atLimit, meanRounds } = balance.pace(FIGHTS, star);
  const twin = balance.twinWinRate(FIGHTS, star);
  const cats = balance.cats.map(cat => balance.catWinRate(FIGHTS, star, cat));
  const against = (strength: number, foe: 'heroes' | 'monsters') =>
    balance.strengthWinRate(FIGHTS, star, strength, foe);
  const over = (what: string, share: number, limit: number) =>
    atLeast(`${star} stars: ${what}`, share * 100, limit, '%');
  const under = (what: string, share: number, limit: number) =>
    atMost(`${star} stars: ${what}`, share * 100, limit, '%');
  return [
    over(`even fights of 5 to 9 rounds (mean ${meanRounds.toFixed(1)})`, usual, 50),
    under('even fights that reach the limit', atLimit, 2),
    under("the attacker's wins against its twin, off one half by", Math.abs(twin - 0.5), 10),
    over('wins with 1.3 times the power of heroes', against(1.3, 'heroes'), 90),
    over('wins with 1.3 times the power of monsters', against(1.3, 'monsters'), 90),
    over('wins with twice the power', Math.min(against(2, 'heroes'), against(2, 'monsters')), 99),
    under('wins with half the power', Math.max(against(0.5, 'heroes'), against(0.5, 'monsters')), 1),
    over('wins of the side that alone has the weakest cat', Math.min(...cats), 35),
    under('wins of the side that alone has the strongest cat', Math.max(...cats), 65),
  ];
}
