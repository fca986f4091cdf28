// How players enter and leave families. These steps check nothing: the request handlers and the simulation do.
import { FamilyEventID, FamilyKickType, FamilyMemberType } from '../../../common/enums/family.ts';
import { memberLimit } from '../../../common/rules/family.ts';
import { MINUTE, SECOND } from '../../../common/time.ts';
import { clearDeadline, setDeadline } from '../../core/deadlines.ts';
import type { Player } from '../../core/player.ts';
import type { Transaction } from '../../core/transaction.ts';
import { leaveMessage } from '../inbox/messages.ts';
import { simulatedPlayers } from '../simulated/index.ts';
import { sendDonations } from './donations.ts';
import { recordEvent } from './events.ts';
import { sendApplicants, sendAttributes } from './notices.ts';
import {
  chiefOf,
  createFamilyRecord,
  deleteFamilyRecords,
  type Family,
  findFamily,
  levelOf,
  membership,
  type ReadonlyFamily,
} from './records.ts';

/** An application is due when a simulated chief answers it, or else when it expires. Its id is "family/player". */
export const APPLICATION_DUE = 'family application';
/**
 * Its id is the family's id, so a family has at most one countdown.
 */
export const DISSOLUTION_DUE = 'family dissolution';
/** The next simulated applicant of a family that a human leads. */
export const APPLICANT_DUE = 'family applicant';

const SIMULATED_ANSWER_MS = MINUTE;
const FIRST_APPLICANT_MS = 90 * SECOND;

/**
 * Only the chief decides this. A family with a human chief counts as human even when simulated
 * players have joined it.
 */
export const isSimulatedFamily = (family: ReadonlyFamily): boolean => simulatedPlayers.includes(chiefOf(family));

/**
 * The limit follows from the level, so a full family can have room again once its activity lifts
 * it to a higher level.
 */
export const isFull = (transaction: Transaction, family: ReadonlyFamily): boolean =>
  family.members.size >= memberLimit(transaction.game.tables, levelOf(transaction, family));

export function createFamily(chief: Player, name: string): Family {
  const { transaction } = chief;
  const family = createFamilyRecord(transaction, name);
  // The new record has no members, so the chief must be admitted before isSimulatedFamily can look
  // for one.
  admit(chief, family, FamilyMemberType.Chief);
  if (!isSimulatedFamily(family))
    setDeadline(transaction, APPLICANT_DUE, family.id, transaction.now + FIRST_APPLICANT_MS);
  return family;
}

/**
 * An application is kept in three places: the family's applicants, the player's list and a
 * deadline. removeApplication undoes all three, and they must stay in step.
 */
export function addApplication(player: Player, family: Family): void {
  const { transaction, tables, id } = player;
  family.applicants.add(id);
  membership(player).applications.push(family.id);
  // A simulated chief answers after a minute. For a human chief the same deadline marks the expiry
  // instead.
  const waitMs = isSimulatedFamily(family) ? SIMULATED_ANSWER_MS : tables.family.applySurvivalTime;
  setDeadline(transaction, APPLICATION_DUE, `${family.id}/${id}`, transaction.now + waitMs);
  sendApplicants(transaction, family);
  sendAttributes(player);
}

/**
 * Leaves the player's attributes unsent, so that callers can send them once when all their changes
 * are made.
 */
function removeApplication(player: Player, family: Family): void {
  const state = membership(player);
  // Builds a new array instead of changing the old one, because admit is still looping over the
  // old one when it calls this.
  state.applications = state.applications.filter(id => id !== family.id);
  family.applicants.delete(player.id);
  clearDeadline(player.transaction, APPLICATION_DUE, `${family.id}/${player.id}`);
  sendApplicants(player.transaction, family);
}

/** Ends an application that is withdrawn, rejected or expired. */
export function dropApplication(player: Player, family: Family): void {
  removeApplication(player, family);
  sendAttributes(player);
}

/** Makes a player a member, which ends all of the player's applications. */
export function admit(player: Player, family: Family, type: FamilyMemberType = FamilyMemberType.Normal): void {
  const { transaction } = player;
  for (const id of membership(player).applications) removeApplication(player, findFamily(transaction, id)!);
  membership(player).familyID = family.id;
  // Contribution starts at 0 in each family, so nothing earned in an earlier one carries over.
  family.members.set(player.id, { type, activity: 0, joinTime: transaction.now });
  sendAttributes(player);
  sendDonations(player);
  recordEvent(transaction, family, FamilyEventID.Joined, player.record.user.name);
}

export function removeMember(player: Player, family: Family, type: FamilyKickType): void {
  family.members.delete(player.id);
  membership(player).familyID = 0;
  // Only leaving by choice starts the cooldown. Players who are expelled or lose their family to a
  // dissolution may apply elsewhere at once.
  if (type === FamilyKickType.Left) membership(player).leaveTime = player.transaction.now;
  player.sendAfterReply('s2c_syn_kick_info', { type });
  sendAttributes(player);
}

export function dissolve(transaction: Transaction, family: Family): void {
  // Walks a copy of the ids, since removeMember deletes from the map.
  for (const id of [...family.members.keys()]) {
    const member = transaction.player(id)!;
    leaveMessage(member, FamilyEventID.DissolvedMessage, undefined, [], [family.name]);
    removeMember(member, family, FamilyKickType.Dissolved);
  }
  // Collected before the removals empty the set, as the same players are needed again at the end.
  const applicants = Array.from(family.applicants, id => transaction.player(id)!);
  // Also clears each application's deadline, so none falls due for a family that is gone. By now
  // there are no members left to be told of the shrinking list.
  for (const applicant of applicants) removeApplication(applicant, family);
  clearDeadline(transaction, APPLICANT_DUE, family.id);
  deleteFamilyRecords(transaction, family.id);
  // Waits until the record is deleted, so that the ranks of the applicants' other applications no
  // longer count this family.
  applicants.forEach(sendAttributes);
}
