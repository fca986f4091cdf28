// The simulated players on the ladder: where they begin, and their challenges.
import { lineupPower } from '../../../common/rules/statistics.ts';
import { MINUTE } from '../../../common/time.ts';
import { Dice } from '../../core/dice.ts';
import type { Job } from '../../core/feature.ts';
import { dailyRecord } from '../../core/player.ts';
import type { Transaction } from '../../core/transaction.ts';
import { simulatedPlayers } from '../simulated/index.ts';
import { challenge } from './challenge.ts';
import { GUARDED_PLACES, holderOf, isGuard, offeredIndexes, playersOnLadder, seat, unseat } from './ladder.ts';

const CHALLENGERS_PER_ROUND = 4;
const ROUND_MS = 20 * MINUTE;

const defenceToday = dailyRecord('arena defence', () => ({ wasChallenged: false }));

/** Seats all simulated players anew. Each replaces a guard of about its power, so that the ladder keeps its length. */
export function seatSimulatedPlayers(transaction: Transaction): void {
  const { tables } = transaction.game;
  const dice = new Dice(5);
  for (const id of simulatedPlayers) unseat(transaction, id);
  const guards = Array.from(tables.jjcmonster.robots.values(), ({ place, heroes }) => ({
    index: place - 1,
    power: heroes.reduce((sum, { combat }) => sum + combat, 0),
  }));
  const strongestFirst = simulatedPlayers
    .map(id => transaction.player(id)!)
    .filter(({ lv }) => lv >= tables.arena.openLv)
    .map(({ id, record }) => ({ id, power: lineupPower(tables, record) }))
    .sort((a, b) => b.power - a.power);
  for (const { id, power } of strongestFirst) {
    const equal = guards.findLast(guard => guard.power >= power) ?? guards[0]!;
    const stretchEnd = guards[guards.indexOf(equal) + 1]?.index ?? GUARDED_PLACES;
    let index = dice.number(equal.index, stretchEnd - 1);
    while (!isGuard(holderOf(transaction, index) ?? '0')) index++;
    if (index < GUARDED_PLACES) seat(transaction, id, index);
  }
}

/** A few simulated players each challenge a player above them. A human is challenged at most once a day. */
export const simulatedChallenges: Job = {
  next: last => last + ROUND_MS,
  run(transaction) {
    const { dice } = transaction.game;
    const seated = simulatedPlayers.filter(id => playersOnLadder(transaction).has(id));
    for (const id of dice.several(seated, CHALLENGERS_PER_ROUND)) {
      const [attacker, indexes] = [transaction.player(id)!, playersOnLadder(transaction)];
      const [own, best] = [indexes.get(id)!, offeredIndexes(attacker)[0]!];
      const rivals = [...indexes].filter(([, index]) => index >= best && index < own);
      if (rivals.length === 0) continue;
      const [rivalID, index] = dice.pick(rivals);
      if (!simulatedPlayers.includes(rivalID)) {
        const today = defenceToday(transaction.player(rivalID)!);
        if (today.wasChallenged) continue;
        today.wasChallenged = true;
      }
      challenge(attacker, index);
    }
  },
};
