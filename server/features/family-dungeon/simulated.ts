// Simulated members in the family dungeon. Each visits it once for every free try, at times that are fixed for the
// day, fights for real and opens the boxes that wait. A simulated chief resets as soon as no guard is open.
import { currentCheckpoint, freeTries, hasOpenGuard, ROUNDS, refuseBox } from '../../../common/rules/family-dungeon.ts';
import { HOUR, MINUTE, startOfDay } from '../../../common/time.ts';
import { setDeadline } from '../../core/deadlines.ts';
import { Dice } from '../../core/dice.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import type { Transaction } from '../../core/transaction.ts';
import { addActivity } from '../family/activity.ts';
import { isSimulatedFamily } from '../family/membership.ts';
import { chiefOf, type Family, findFamily, levelOf, type ReadonlyFamily, rankedFamilies } from '../family/records.ts';
import { simulatedPlayers } from '../simulated/index.ts';
import { attackGuards, boxClaim, dungeonOf, openBox, passedBy, startNewRound, wasResetToday } from './progress.ts';

const VISITING_HOURS = 23;
const OPENING_VISITS = 6;
const VISIT_DUE = 'family dungeon visit';

const simulatedMembers = ({ members }: ReadonlyFamily) => simulatedPlayers.filter(id => members.has(id));

const canResetItself = (transaction: Transaction, family: ReadonlyFamily) =>
  isSimulatedFamily(family) && !wasResetToday(transaction, family);

/** Whether at least so many guards are open in a row. */
const hasOpenGuards = (transaction: Transaction, family: ReadonlyFamily, count: number) =>
  hasOpenGuard(transaction.game.tables, levelOf(transaction, family), passedBy(transaction, family) + count - 1);

function resetIfDone(transaction: Transaction, family: ReadonlyFamily): void {
  if (canResetItself(transaction, family) && !hasOpenGuards(transaction, family, 1)) startNewRound(transaction, family);
}

function openWaitingBoxes(player: Player, family: Family): void {
  for (const round of ROUNDS) {
    for (const chapter of dungeonOf.read(player.transaction, family.id).rounds[round].completeTimes.keys()) {
      if (!refuseBox(boxClaim(player, family, chapter, round))) openBox(player, family, chapter, round);
    }
  }
}

function visit(transaction: Transaction, familyID: number, memberID: string): void {
  const player = transaction.player(memberID)!;
  const family = findFamily(transaction, familyID)!;
  // The last open guard is left to humans, so that they can spend their tries, unless a reset brings new guards.
  if (hasOpenGuards(transaction, family, canResetItself(transaction, family) ? 1 : 2)) {
    addActivity(transaction, family, memberID, currentCheckpoint(player.tables, passedBy(transaction, family)));
    attackGuards(player, family);
  }
  openWaitingBoxes(player, family);
  resetIfDone(transaction, family);
}

/** Today's visits of a member, as times. */
function visitTimes({ now, game }: Transaction, memberID: string): number[] {
  const midnight = startOfDay(now);
  const dice = new Dice(Math.floor(midnight / HOUR) * 997 + simulatedPlayers.indexOf(memberID));
  return Array.from({ length: freeTries(game.tables, 0) }, () => midnight + dice.number(1, VISITING_HOURS * HOUR));
}

/** Each visit becomes a deadline: after a day's sleep there are too many fights for one transaction. */
function queueVisitsSince(transaction: Transaction, since: number): void {
  for (const family of rankedFamilies(transaction)) {
    resetIfDone(transaction, family);
    for (const id of simulatedMembers(family)) {
      const times = visitTimes(transaction, id).filter(time => since < time && time <= transaction.now);
      for (const time of times) setDeadline(transaction, VISIT_DUE, `${family.id}/${id}/${time}`, time);
    }
  }
}

export const simulatedTries: Feature = {
  upgrades: {
    // So that the rankings are not empty on a new server. Fights slow its start down, so only a few chiefs have one.
    'simulated members have tried the family dungeon': {
      world(transaction) {
        const families = rankedFamilies(transaction).filter(isSimulatedFamily).slice(0, OPENING_VISITS);
        for (const family of families) visit(transaction, family.id, chiefOf(family));
      },
    },
  },
  jobs: { 'simulated family dungeon tries': { next: last => last + 5 * MINUTE, run: queueVisitsSince } },
  deadlines: {
    [VISIT_DUE](transaction, key) {
      const [familyID, memberID] = key.split('/') as [string, string];
      const isMember = findFamily(transaction, Number(familyID))?.members.has(memberID);
      if (isMember) visit(transaction, Number(familyID), memberID);
    },
  },
};
