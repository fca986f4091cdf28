// Simulated players in the mines.
//
// Every ten minutes a job replaces those whose holds have ended, and now and then has one attack a holder. The new
// holds begin at random times since the job's last run, so after a night with the server off they don't all end together.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { findSite, type MineSite } from '../../../common/rules/mine.ts';
import { DAY, HOUR, MINUTE } from '../../../common/time.ts';
import { numberArg } from '../../core/command-args.ts';
import { Dice } from '../../core/dice.ts';
import type { Feature } from '../../core/feature.ts';
import { refuse, sharedRecord, type Transaction } from '../../core/transaction.ts';
import { playerSide } from '../battle/index.ts';
import { canFight } from '../battle/simulation/simulate.ts';
import { simulatedArg, simulatedPlayers } from '../simulated/index.ts';
import { profileOf } from '../user/profiles.ts';
import { attackSite, enemiesOf, takeSite } from './attacks.ts';
import { freeSites, type Hold, holdsOf, runningHolds, science, sendOwnMines } from './holds.ts';

const ROUND_MS = 10 * MINUTE;
const HOLDERS = 40;
/** Simulated players take no site of a page that has only this many free. */
const FREE_ON_PAGE = 4;
/** Each page is this much less popular than the one before. */
const PAGE_FALLOFF = 0.6;
/** A new hold is dated back by at most this. */
const MAX_BACKDATING_MS = 7 * HOUR;
/** No hold is attacked in its first hours. */
const PEACE_MS = 2 * HOUR;
/** In each round a hold is attacked with a chance of one in so many. */
const ATTACK_ODDS = { human: 60, simulated: 240 };
/** An attacker is one of this many idle players who are closest to the holder's power. */
const RIVALS = 6;

/** The count of rounds seeds their dice. */
const rounds = sharedRecord('mine-rounds', () => ({ count: 0 }));

const isSimulated = (id: string) => simulatedPlayers.includes(id);

/** The simulated players who may enter the mines and hold none. */
function idleMiners(transaction: Transaction) {
  const busy = new Set(runningHolds(transaction).map(({ ownerID }) => ownerID));
  return simulatedPlayers
    .filter(id => !busy.has(id))
    .map(id => profileOf(transaction, id)!)
    .filter(({ lv }) => lv >= transaction.game.tables.mine_grabbing.openLV);
}

function countBy(sites: readonly MineSite[], keyOf: (site: MineSite) => number): Map<number, number> {
  const counts = new Map<number, number>();
  for (const key of sites.map(keyOf)) counts.set(key, (counts.get(key) ?? 0) + 1);
  return counts;
}

/** Picks a free site that is neither the last of its kind nor one of the last on its page. */
function pickSite(free: readonly MineSite[], dice: Dice): MineSite | undefined {
  const onPage = countBy(free, ({ chapterID }) => chapterID);
  const ofKind = countBy(free, ({ mine }) => mine.mineID);
  const choices = free
    .filter(({ chapterID, mine }) => onPage.get(chapterID)! > FREE_ON_PAGE && ofKind.get(mine.mineID)! > 1)
    .map(site => ({ site, weight: PAGE_FALLOFF ** site.pageIndex }));
  return choices.length ? dice.draw(choices).site : undefined;
}

function fillMines(transaction: Transaction, dice: Dice, sinceMs: number): void {
  const missing = HOLDERS - runningHolds(transaction).filter(({ ownerID }) => isSimulated(ownerID)).length;
  if (missing <= 0) return;
  let free = freeSites(transaction);
  for (const { id } of dice.several(idleMiners(transaction), missing)) {
    const site = pickSite(free, dice);
    if (!site) return;
    free = free.filter(other => other !== site);
    takeSite(transaction.player(id)!, site, transaction.now - dice.number(0, Math.min(sinceMs, MAX_BACKDATING_MS)));
  }
}

function maybeAttack(transaction: Transaction, hold: Readonly<Hold>, dice: Dice): void {
  const { now } = transaction;
  const isHuman = !isSimulated(hold.ownerID);
  if (now - hold.startTime < PEACE_MS || dice.number(1, ATTACK_ODDS[isHuman ? 'human' : 'simulated']) > 1) return;
  const holder = transaction.player(hold.ownerID)!;
  if (isHuman && enemiesOf(holder).some(({ id, lastTime }) => isSimulated(id) && now - lastTime < DAY)) return;

  const { power } = profileOf(transaction, holder.id)!;
  const rivals = idleMiners(transaction).sort((a, b) => Math.abs(a.power - power) - Math.abs(b.power - power));
  const rival = rivals.length > 0 && transaction.player(dice.pick(rivals.slice(0, RIVALS)).id);
  if (!rival || !canFight(playerSide(rival)) || !canFight(playerSide(holder))) return;
  attackSite(rival, findSite(holder.tables, hold)!);
}

export const simulatedMiners: Feature = {
  upgrades: {
    'simulated players hold mines': { world: transaction => fillMines(transaction, new Dice(0), MAX_BACKDATING_MS) },
  },

  jobs: {
    miners: {
      next: last => last + ROUND_MS,
      run(transaction, last) {
        const dice = new Dice(++rounds(transaction).count);
        for (const hold of runningHolds(transaction)) maybeAttack(transaction, hold, dice);
        fillMines(transaction, dice, transaction.now - last);
      },
    },
  },

  commands: {
    /** Has the simulated player of this number attack the player's mine, unless it holds one in that area. */
    mine_attack(player, number) {
      const { transaction, tables } = player;
      const attacker = simulatedArg(player, number);
      const busyAreas = holdsOf(transaction, attacker.id).map(({ area }) => area);
      const hold = holdsOf(transaction, player.id).find(({ area }) => !busyAreas.includes(area));
      attackSite(attacker, findSite(tables, hold ?? refuse(MSG_ERROR_CODE.eEC_GM_ArgError))!);
    },

    /** Sets the hours held that count for the science. */
    mine_hours(player, hours) {
      science(player).heldMs = numberArg(hours) * HOUR;
      sendOwnMines(player);
    },
  },
};
