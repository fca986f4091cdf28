// Life inside a family: its record and log, ranks, the notice, leaving, expelling and the dissolution.
import { FamilyEventID, FamilyKickType, FamilyMemberType } from '../../../common/enums/family.ts';
import { type PlayerId, playerKey } from '../../../common/player-id.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { canBeAppointed, canExpel, hasVacancy, isFrozen, isManager } from '../../../common/rules/family.ts';
import { textWidth } from '../../../common/rules/rename.ts';
import { clearDeadline, setDeadline } from '../../core/deadlines.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { refuse, type Transaction } from '../../core/transaction.ts';
import { leaveMessage } from '../inbox/messages.ts';
import { familyLog, recordEvent } from './events.ts';
import { DISSOLUTION_DUE, dissolve, removeMember } from './membership.ts';
import { attributesOf, familyInfo, sendFamilyInfo, sendToMembers } from './notices.ts';
import { chiefOf, type Family, familyOf, findFamily, type Member, membership, ownFamily } from './records.ts';

/** A notice may hold line breaks, but no other control characters. */
const FORBIDDEN_IN_NOTICE = /(?!\n)[\p{Cc}\p{Zl}\p{Zp}\u202a-\u202e\u2066-\u2069]/u;

/** The player's family. Refuses unless the player is its chief. */
export function ledFamily(player: Player): Family {
  const family = ownFamily(player);
  // A player without a family has already been refused by ownFamily. Since a refusal ends the
  // request, callers can use the result without a check.
  return chiefOf(family) === player.id ? family : refuse(MSG_ERROR_CODE.eEC_Family_IsNotLeader);
}

/** The player's family. Refuses unless the player is its chief or an assistant. */
export function managedFamily(player: Player): Family {
  const family = ownFamily(player);
  return isManager(memberOf(family, player.id).type) ? family : refuse(MSG_ERROR_CODE.eEC_Family_IsNotManager);
}

/**
 * Judges the dissolution time against the time of the transaction. Callers check the rank first,
 * so a player without the right to act is told that instead.
 */
export function refuseIfFrozen({ tables, transaction }: Player, { destroyTime }: Family): void {
  if (isFrozen(tables, destroyTime, transaction.now)) refuse(MSG_ERROR_CODE.eEC_Family_BeInDestroy);
}

/**
 * Requests may carry an id as a number or as text, while the members are stored under text keys,
 * hence playerKey.
 */
const memberOf = ({ members }: Family, id: PlayerId): Member =>
  members.get(playerKey(id)) ?? refuse(MSG_ERROR_CODE.eEC_Family_NotInFamily);

/** Starts the countdown to the dissolution, or with 0 stops it. */
function setDestroyTime(transaction: Transaction, family: Family, time: number): void {
  // The stored time, the deadline and what the members' clients show must agree, so changes to the
  // countdown go through this function.
  family.destroyTime = time;
  if (time) setDeadline(transaction, DISSOLUTION_DUE, family.id, time);
  else clearDeadline(transaction, DISSOLUTION_DUE, family.id);
  sendToMembers(transaction, family, 's2c_syn_destroy_time', { time });
}

function resendFamilyInfo(player: Player): void {
  // Uses familyOf and not ownFamily, because the refusal being answered may be that the player has
  // no family. Then nothing is sent.
  const family = familyOf(player);
  if (family) player.send('s2c_family_info_ret', familyInfo(player.transaction, family));
}

export const familyManagement: Feature = {
  signIn(player) {
    const member = familyOf(player)?.members.get(player.id);
    // A time that lies ahead, as the machine's clock was wrong, would keep the player from the family's boxes.
    if (member) member.joinTime = Math.min(member.joinTime, player.transaction.now);
    // Sent after the correction above, as the attributes include the join time.
    player.send('s2c_syn_family_attribute', attributesOf(player));
  },

  deadlines: {
    // The deadline was set under the family's id, which is turned back into a number for the
    // lookup.
    [DISSOLUTION_DUE]: (transaction, id) => dissolve(transaction, findFamily(transaction, Number(id))!),
  },

  requests: {
    c2s_family_info_req: player => familyInfo(player.transaction, ownFamily(player)),
    // Does not refuse a player without a family: the family id is then 0, which no family has as
    // ids start at 1, and the log reads as its initial value. Reading also avoids drafting the
    // record.
    c2s_family_history_req: player => ({
      data: familyLog.read(player.transaction, membership.read(player).familyID).events,
    }),

    c2s_exit_family_req(player) {
      const family = ownFamily(player);
      // A chief who left would leave the family without one, and chiefOf relies on finding one.
      // The chief's way out is the dissolution.
      if (chiefOf(family) === player.id) refuse(MSG_ERROR_CODE.eEC_Family_IsLeader);
      removeMember(player, family, FamilyKickType.Left);
      recordEvent(player.transaction, family, FamilyEventID.Left, player.record.user.name);
    },

    c2s_kick_from_family_req(player, { player_id = 0 }) {
      const { transaction } = player;
      const family = managedFamily(player);
      refuseIfFrozen(player, family);
      // Looking up the target also refuses an id from outside the family, before the two ranks are
      // compared.
      if (!canExpel(memberOf(family, player.id).type, memberOf(family, player_id).type))
        refuse(MSG_ERROR_CODE.eEC_Family_KickMemberTypeError);
      const target = transaction.player(player_id)!;
      // The message carries the family's name itself, so it does not depend on the player still
      // belonging to the family.
      leaveMessage(target, FamilyEventID.ExpelledMessage, player, [], [family.name]);
      removeMember(target, family, FamilyKickType.Expelled);
      recordEvent(transaction, family, FamilyEventID.Expelled, target.record.user.name);
      return { player_id };
    },

    // A request without a type counts as one for the chief's rank, which cannot be given, and so
    // is refused below.
    c2s_family_set_member_type_req(player, { player_id = 0, type = FamilyMemberType.Chief }) {
      const { transaction, tables } = player;
      const family = ledFamily(player);
      refuseIfFrozen(player, family);
      const member = memberOf(family, player_id);
      // The chief's rank is neither given nor taken here, which keeps exactly one chief in the
      // family.
      if (!canBeAppointed(type) || member.type === FamilyMemberType.Chief)
        refuse(MSG_ERROR_CODE.eEC_Family_SetTypeError);
      // Comes before the count of vacancies: with both assistant places taken, appointing one of
      // the two again should report the unchanged rank, not a full one.
      if (member.type === type) refuse(MSG_ERROR_CODE.eEC_Family_AlreadyThisType);
      const ranks = Array.from(family.members.values(), each => each.type);
      if (!hasVacancy(tables, ranks, type)) refuse(MSG_ERROR_CODE.eEC_Family_MaxTypeCount);
      member.type = type;
      recordEvent(transaction, family, FamilyEventID.Appointed, transaction.player(player_id)!.record.user.name, type);
      return { player_id, type };
    },

    c2s_set_family_notice_req(player, { content = '' }) {
      const { transaction, tables } = player;
      // The client already shows the text that it has sent.
      player.onRefusal({ push: resendFamilyInfo });
      // Comes after the push on refusal is registered, so a player who lacks the rank also gets
      // the stored notice back.
      const family = managedFamily(player);
      // Measures the width of the text, not its number of characters. An empty notice passes here
      // and is refused by the next check.
      if (textWidth(content) > tables.family.noticeLimitChar) refuse(MSG_ERROR_CODE.eEC_Family_NoticeOutOfSize);
      if (
        !content.trim() ||
        FORBIDDEN_IN_NOTICE.test(content) ||
        transaction.game.sensitiveWords.containsBadWords(content)
      )
        refuse(MSG_ERROR_CODE.eEC_Family_NoticeContentInvalid);
      // Stored as sent, with its line breaks and outer spaces. The online members then get the
      // whole family info, which contains the notice.
      family.notice = content;
      sendFamilyInfo(transaction, family);
      recordEvent(transaction, family, FamilyEventID.NoticeChanged, player.record.user.name);
    },

    c2s_destroy_family_req(player) {
      const { transaction, tables } = player;
      const family = ledFamily(player);
      // A running countdown is not restarted, as a second request would otherwise postpone the
      // end.
      if (family.destroyTime) refuse(MSG_ERROR_CODE.eEC_Family_RequestToGameError);
      setDestroyTime(transaction, family, transaction.now + tables.family.cancelDissolutionTime);
    },

    c2s_cancel_destroy_family_req(player) {
      const family = managedFamily(player);
      if (!family.destroyTime) refuse(MSG_ERROR_CODE.eEC_Family_RequestToGameError);
      // Passing 0 clears the stored time and the deadline, and tells the members that the
      // countdown is off.
      setDestroyTime(player.transaction, family, 0);
    },
  },
};
