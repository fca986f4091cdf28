// The simulated players who bombard the planet. When the window opens, some are picked and each gets a deadline. At
// each deadline its player takes one step (joins, fires, or later opens a box) and sets the next.
import { lineupAttack } from '../../../common/rules/statistics.ts';
import { cooldownEnd, isBoxPeriod, isWindowOpen, lastOpening, windowOf } from '../../../common/rules/world-boss.ts';
import { MINUTE, SECOND } from '../../../common/time.ts';
import { setDeadline } from '../../core/deadlines.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import type { Transaction } from '../../core/transaction.ts';
import { simulatedPlayers } from '../simulated/index.ts';
import { fire, gunLineup, join, openBox, volleysIfFired } from './actions.ts';
import { gunnerOf } from './records.ts';

const NEXT_STEP = 'world boss shooter';
/** More shooters would push a beginner into the places that have no reward. */
const SHOOTERS = 15;
/** How likely each shell is. With the number above, this destroys three to six planets a window. */
const AIM = [5, 20, 50, 20, 5].map((weight, index) => ({ shellID: index + 1, weight }));

const JOIN_AFTER_MS = [15 * SECOND, 2 * MINUTE] as const;
const RELOAD_MS = [5 * SECOND, 8 * SECOND] as const;
const BOX_PAUSE_MS = [10 * SECOND, 4 * MINUTE] as const;

/** One player from each band of attack, so that the group is about equally strong every day. */
function pickShooters(transaction: Transaction): string[] {
  const { tables, dice } = transaction.game;
  const candidates = simulatedPlayers
    .map(id => transaction.player(id)!)
    .filter(player => player.lv >= tables.world_boss.openLv && gunLineup(player).size)
    .map(player => ({ id: player.id, attack: lineupAttack(tables, player.record, gunLineup(player)) }))
    .sort((a, b) => a.attack - b.attack);
  const bandSize = Math.floor(candidates.length / SHOOTERS);
  return Array.from({ length: SHOOTERS }, (_, band) => candidates[band * bandSize + dice.number(0, bandSize - 1)]!.id);
}

/** Takes a shooter's next step, and returns the time of the one after it; undefined when the shooter is done. */
function takeStep(player: Player): number | undefined {
  const { tables, transaction } = player;
  const { now, game } = transaction;
  const gunner = gunnerOf(player);
  if (isWindowOpen(tables, now)) {
    if (!gunner.hasJoined) join(player);
    else if (volleysIfFired(player).length) fire(player, game.dice.draw(AIM).shellID);
    const readyTime = volleysIfFired(player).length ? now : cooldownEnd(tables, gunner.volleys[0]!.start);
    const shotTime = Math.max(readyTime, now + game.dice.number(...RELOAD_MS));
    const { end } = windowOf(tables, now);
    return shotTime < end ? shotTime : end + game.dice.number(...BOX_PAUSE_MS);
  }
  if (isBoxPeriod(tables, now) && gunner.boxes) openBox(player);
  return gunner.boxes ? now + game.dice.number(...BOX_PAUSE_MS) : undefined;
}

export const worldBossShooters: Feature = {
  jobs: {
    'world boss opens': {
      next: (last, { game }) => windowOf(game.tables, lastOpening(game.tables, last), 1).begin,
      run(transaction) {
        const { now, game } = transaction;
        if (!isWindowOpen(game.tables, now)) return;
        for (const id of pickShooters(transaction)) {
          setDeadline(transaction, NEXT_STEP, id, now + game.dice.number(...JOIN_AFTER_MS));
        }
      },
    },
  },

  deadlines: {
    [NEXT_STEP](transaction, id, time) {
      // A step that was due in an earlier day's window, while the server was off, is dropped.
      if (time < lastOpening(transaction.game.tables, transaction.now)) return;
      const next = takeStep(transaction.player(id)!);
      if (next) setDeadline(transaction, NEXT_STEP, id, next);
    },
  },
};
