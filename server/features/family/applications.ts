// The ways into a family: the list and its search, founding one, and applications with their answers.
import { FamilyApplyAnswer } from '../../../common/enums/family.ts';
import { playerKey } from '../../../common/player-id.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { isFrozen, joinCooldownLeft } from '../../../common/rules/family.ts';
import { textWidth } from '../../../common/rules/rename.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { refuse, type Transaction } from '../../core/transaction.ts';
import { vipOf } from '../recharge/index.ts';
import { isNameAllowed } from '../user/index.ts';
import { managedFamily, refuseIfFrozen } from './management.ts';
import {
  APPLICATION_DUE,
  addApplication,
  admit,
  createFamily,
  dropApplication,
  isFull,
  isSimulatedFamily,
} from './membership.ts';
import { applicantsFor, familySummary, sendAttributes } from './notices.ts';
import { familyOf, findFamily, membership, rankedFamilies } from './records.ts';

/** One page of the families whose names contain `text`. */
function page(transaction: Transaction, first: number, text = '') {
  // An empty text is part of every name, which is how the plain rank list and the search can share
  // this function.
  const wanted = text.trim().toLowerCase();
  // The families are numbered before they are filtered, so a match keeps its rank among all
  // families. If only those at 4 and 9 match, they are shown with 4 and 9, not with 0 and 1.
  const matches = [...rankedFamilies(transaction).entries()].filter(([, { name }]) =>
    name.toLowerCase().includes(wanted),
  );
  // `first` counts matches, not ranks: a search that starts at 2 skips two matching families,
  // whatever their ranks. A start past the end gives an empty page.
  const shown = matches.slice(first, first + transaction.game.tables.family.listOnceNumber);
  return { base: shown.map(([rank, family]) => familySummary(transaction, family, rank)) };
}

/**
 * The conditions that founding and applying have in common. `refuse` does not return, so the order
 * of the checks decides which error a player sees when several apply.
 */
function refuseUnlessFree(player: Player): void {
  const { tables, transaction } = player;
  const { familyID, leaveTime } = membership.read(player);
  if (player.lv < tables.family.openLv) refuse(MSG_ERROR_CODE.eEC_LessLevel);
  if (familyID) refuse(MSG_ERROR_CODE.eEC_Family_AlreadyInFamily);
  if (joinCooldownLeft(tables, leaveTime, transaction.now) > 0) refuse(MSG_ERROR_CODE.eEC_Family_InExitCD);
}

/**
 * Expects a name that is already trimmed; only then does the first check also catch a name made of
 * nothing but spaces. The limit is compared with the text's width, not with its number of
 * characters.
 */
function refuseBadName({ tables, transaction }: Player, name: string): void {
  if (!name) refuse(MSG_ERROR_CODE.eEC_Family_NameSizeTooShort);
  if (textWidth(name) > tables.family.familyNameLimit) refuse(MSG_ERROR_CODE.eEC_Family_NameSizeTooLong);
  if (!isNameAllowed(transaction, name)) refuse(MSG_ERROR_CODE.eEC_Family_NameNotValid);
  if (rankedFamilies(transaction).some(family => family.name === name)) refuse(MSG_ERROR_CODE.eEC_Family_NameExist);
}

/**
 * Serves as the reply to the list request and as the push after a failed answer to an application,
 * so both show a manager the same list.
 */
const visibleApplicants = (player: Player) => applicantsFor(player.transaction, familyOf(player), player.id);

export const familyApplications: Feature = {
  deadlines: {
    // The key is the family's id and the player's id, joined by a slash. Both must still exist
    // when the deadline comes.
    [APPLICATION_DUE](transaction, id) {
      const [familyID, playerID] = id.split('/');
      const family = findFamily(transaction, Number(familyID))!;
      const applicant = transaction.player(playerID!)!;
      // Nobody answers for a simulated family, so the deadline does: it admits the applicant if
      // there is room. In a human family the same deadline means that the application has expired.
      if (isSimulatedFamily(family) && !isFull(transaction, family)) admit(applicant, family);
      else dropApplication(applicant, family);
    },
  },

  requests: {
    c2s_family_rank_info_req: ({ transaction }, { rank = 0 }) => page(transaction, rank),
    c2s_family_search_like_req: ({ transaction }, { key, idx = 0 }) => page(transaction, idx, key),

    c2s_create_family_req(player, { name: typed = '' }) {
      const { needVip, costItem } = player.tables.family;
      const name = typed.trim();
      refuseUnlessFree(player);
      refuseBadName(player, name);
      // Where no VIP level can be bought, everybody may found a family.
      const { testPurchases } = player.transaction.game.settings;
      if (testPurchases && vipOf(player) < needVip) refuse(MSG_ERROR_CODE.eEC_LessVipLev);
      // Taken only after the checks above, so that a name or level that is refused costs nothing.
      player.take([costItem]);
      return { family_id: createFamily(player, name).id };
    },

    c2s_apply_for_join_family_req(player, { family_id = 0 }) {
      const { transaction, tables } = player;
      // Has to come before the first check, because a refusal leaves the handler at once. The
      // reply then still names the family, and the attributes are sent along.
      player.onRefusal({ reply: { family_id }, push: sendAttributes });
      refuseUnlessFree(player);
      const family = findFamily(transaction, family_id);
      // A family that is gone and one that is about to be disbanded give the same error.
      if (!family || isFrozen(tables, family.destroyTime, transaction.now))
        refuse(MSG_ERROR_CODE.eEC_Family_BeInDestroy);
      if (family.applicants.has(player.id)) refuse(MSG_ERROR_CODE.eEC_Family_AlreadyApply);
      // This limit is on the player's own open applications; `applyLimit` below is on those
      // waiting at one family. Both compare before the new one is added: with a limit of 5, the
      // fifth is accepted and the sixth refused.
      if (membership.read(player).applications.length >= tables.family.applyNumber)
        refuse(MSG_ERROR_CODE.eEC_Family_MoreThanApplyReqLimit);
      if (isFull(transaction, family)) refuse(MSG_ERROR_CODE.eEC_Family_MaxMemberCount);
      if (family.applicants.size >= tables.family.applyLimit) refuse(MSG_ERROR_CODE.eEC_Family_MoreThanApplyLimit);
      addApplication(player, family);
      return { family_id };
    },

    c2s_cancel_apply_family_req(player, { family_id = 0 }) {
      player.onRefusal({ reply: { family_id }, push: sendAttributes });
      const family = findFamily(player.transaction, family_id);
      // Covers an unknown family as well, for which the optional chain gives undefined.
      if (!family?.applicants.has(player.id)) refuse(MSG_ERROR_CODE.eEC_Family_NotApplyThisFamily);
      dropApplication(player, family);
      return { family_id };
    },

    c2s_family_apply_info_req: visibleApplicants,

    // An answer that arrives without `res` counts as an acceptance.
    c2s_family_apply_confirm_req(player, { player_id = 0, res = FamilyApplyAnswer.Accept }) {
      const { transaction } = player;
      // The client takes the applicant off its list whatever the result.
      const push = (manager: Player) => manager.send('s2c_family_apply_info_ret', visibleApplicants(manager));
      player.onRefusal({ reply: { player_id, res }, push });
      const family = managedFamily(player);
      refuseIfFrozen(player, family);
      // `applicants` is keyed by the form that `playerKey` makes, so the id from the message must
      // be converted before the lookup.
      if (!family.applicants.has(playerKey(player_id))) refuse(MSG_ERROR_CODE.eEC_Family_NotApplyThisFamily);
      const applicant = transaction.player(player_id)!;
      // Rejecting is handled ahead of the check for room, so a full family can still clear its
      // list. When accepting fails for lack of room, the application is left waiting.
      if (res === FamilyApplyAnswer.Reject) dropApplication(applicant, family);
      else if (res !== FamilyApplyAnswer.Accept) refuse(MSG_ERROR_CODE.eEC_Family_ApplyConfirmResError);
      else if (isFull(transaction, family)) refuse(MSG_ERROR_CODE.eEC_Family_MaxMemberCount);
      else admit(applicant, family);
      return { player_id, res };
    },
  },
};
