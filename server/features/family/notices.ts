// What players are told of families, and the pushes that keep online members up to date.
import { FamilyMemberType } from '../../../common/enums/family.ts';
import type { family_base, Messages } from '../../../common/messages.ts';
import { familyLevel, isManager } from '../../../common/rules/family.ts';
import type { MessageName, Sent } from '../../../common/wire.ts';
import type { Player } from '../../core/player.ts';
import type { Transaction } from '../../core/transaction.ts';
import { baseInfo, profileOf } from '../user/profiles.ts';
import { chiefOf, donorToday, familyOf, levelOf, membership, type ReadonlyFamily, rankedFamilies } from './records.ts';

/**
 * Goes by who is connected to the game now, so simulated or absent members do not cause any
 * sending.
 */
const onlineMembers = ({ game }: Transaction, { members }: ReadonlyFamily): string[] =>
  [...members.keys()].filter(id => game.online.has(id));

/** Sends a message to the members who are online. A member who has caused it gets it after the reply. */
export function sendToMembers<N extends MessageName>(
  transaction: Transaction,
  family: ReadonlyFamily,
  name: N,
  fields: Sent<Messages[N]>,
): void {
  for (const id of onlineMembers(transaction, family)) transaction.sendAfterReply(id, name, fields);
}

/** A family as lists show it. `rank` is its place among all families, from 0. */
export const familySummary = (transaction: Transaction, family: ReadonlyFamily, rank: number): family_base => ({
  rank,
  id: family.id,
  name: family.name,
  leader_name: profileOf(transaction, chiefOf(family))?.name,
  lv: levelOf(transaction, family),
  member_count: family.members.size,
  activity: family.activity,
});

const playerInfo = (transaction: Transaction, id: string) => baseInfo(transaction, profileOf(transaction, id)!);

export function familyInfo(transaction: Transaction, family: ReadonlyFamily): Messages['s2c_family_info_ret'] {
  const { id, name, activity, notice, destroyTime } = family;
  // Makes one group for each rank, with an empty list where nobody holds it.
  const members = Object.values(FamilyMemberType).map(type => ({
    type,
    info: [...family.members]
      .filter(([, member]) => member.type === type)
      .map(([playerID, member]) => ({ member: playerInfo(transaction, playerID), activity_point: member.activity })),
  }));
  const level = familyLevel(transaction.game.tables, activity);
  // Activity is the total ever earned and so is its own maximum. It stands after the spread level,
  // so it would win over a field of the same name there.
  return { id, name, ...level, activity, max_activity: activity, destroy_time: destroyTime, members, notice };
}

export function sendFamilyInfo(transaction: Transaction, family: ReadonlyFamily): void {
  // Building the info looks up the profile of every member, which is wasted when nobody is online.
  if (onlineMembers(transaction, family).length === 0) return;
  sendToMembers(transaction, family, 's2c_family_info_ret', familyInfo(transaction, family));
}

/** The applicants as one member may see them: only managers see any. */
export function applicantsFor(transaction: Transaction, family: ReadonlyFamily | undefined, memberID: string) {
  // Without a family, a membership or the rank the list is empty rather than refused, so any
  // player can ask for it.
  const ids = family && isManager(family.members.get(memberID)?.type) ? [...family.applicants] : [];
  return { player: ids.map(id => playerInfo(transaction, id)) };
}

export function sendApplicants(transaction: Transaction, family: ReadonlyFamily): void {
  for (const id of onlineMembers(transaction, family)) {
    if (!isManager(family.members.get(id)!.type)) continue;
    // Built for each manager through applicantsFor, the same function that decides what a member
    // may see.
    transaction.sendAfterReply(id, 's2c_family_apply_info_ret', applicantsFor(transaction, family, id));
  }
}

export function attributesOf(player: Player): Messages['s2c_syn_family_attribute'] {
  const { transaction, record, id } = player;
  const { familyID, leaveTime, applications } = membership.read(player);
  // Stays undefined for a player without a family, and the family activity and join time are then
  // undefined too.
  const member = familyOf(player)?.members.get(id);
  const { count, claimedBoxes } = donorToday(player);
  // Ranking reads and sorts all families, so it is done only when there are applications to show.
  const ranked = applications.length ? rankedFamilies(transaction) : [];
  const summary = (appliedID: number) => {
    // The index is the rank, counted from 0: a family in second place gets 1. Every application
    // must name an existing family, or there would be nothing to summarise. dissolve keeps this
    // true by removing the applications to its family.
    const rank = ranked.findIndex(family => family.id === appliedID);
    return familySummary(transaction, ranked[rank]!, rank);
  };
  // Two activities are reported: the player's own active degree, and the contribution earned as a
  // member of the current family.
  return {
    family_id: familyID,
    activity: record.activeDegree,
    family_activity: member?.activity,
    apply_info: applications.map(summary),
    exit_time: leaveTime,
    donate_count: count,
    got_progress: claimedBoxes,
    join_time: member?.joinTime,
  };
}

/** The attributes are totals, so they follow the reply, at which the client counts for itself. */
export function sendAttributes(player: Player): void {
  // Players who are offline are skipped, as signing in sends them the attributes anyway. The
  // values are taken at the moment of the call and not when the message goes out, so callers must
  // finish their changes first.
  if (player.transaction.game.online.has(player.id)) {
    player.sendAfterReply('s2c_syn_family_attribute', attributesOf(player));
  }
}
