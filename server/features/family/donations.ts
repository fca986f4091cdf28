// The daily donation, and the progress boxes that a family's donations of the day open for all its members.
import { TaskType } from '../../../common/enums/welfare.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { DONATE_RATIO_UNIT, type Donation, donationGain, donationProgress } from '../../../common/rules/family.ts';
import type { DonateInfo } from '../../../common/tables/family.ts';
import { startOfDay } from '../../../common/time.ts';
import type { Dice } from '../../core/dice.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { refuse, type Transaction } from '../../core/transaction.ts';
import { countProgress } from '../welfare/progress.ts';
import { contribute } from './activity.ts';
import { sendAttributes, sendToMembers } from './notices.ts';
import { donorToday, familyRecord, levelOf, membership, ownFamily, type ReadonlyFamily } from './records.ts';

/**
 * May still hold donations of an earlier day, so readers go through `donationsToday`.
 */
const donations = familyRecord('donations', () => ({ list: [] as Donation[] }));

/**
 * Filters by time, so the list counts as empty from midnight on without any job that clears it. A
 * donation at exactly midnight belongs to the new day.
 */
function donationsToday(transaction: Transaction, familyID: number): Donation[] {
  const midnight = startOfDay(transaction.now);
  return donations.read(transaction, familyID).list.filter(({ time }) => time >= midnight);
}

const donationList = (transaction: Transaction, familyID: number) => ({
  info: donationsToday(transaction, familyID).map(({ isCrit, ...donation }) => ({ ...donation, is_crit: isCrit })),
});

const ownDonationList = (player: Player) => donationList(player.transaction, membership.read(player).familyID);

/**
 * Checks for online players itself, so callers may pass any player.
 */
export function sendDonations(player: Player): void {
  if (player.transaction.game.online.has(player.id)) {
    player.sendAfterReply('s2c_family_donate_info_ret', ownDonationList(player));
  }
}

/**
 * `probability` is a share of `DONATE_RATIO_UNIT`: a quarter of the unit makes about one donation
 * in four critical. As the lowest roll is 1, a probability of 0 never is.
 */
export const drawCrit = (dice: Dice, { probability }: DonateInfo): boolean =>
  dice.number(1, DONATE_RATIO_UNIT) <= probability;

/** Adds a donation to the day's list, and sends the members the whole list. */
export function listDonation(transaction: Transaction, family: ReadonlyFamily, donation: Donation): void {
  // Building on today's donations alone drops those of earlier days, which keeps the record from
  // growing. It must be stored before the send, which reads the record again.
  donations(transaction, family.id).list = [...donationsToday(transaction, family.id), donation];
  sendToMembers(transaction, family, 's2c_family_donate_info_ret', donationList(transaction, family.id));
}

export const familyDonations: Feature = {
  jobs: {
    /** Clients do not reset the day's donations themselves. */
    'family midnight': {
      next: last => startOfDay(last, 1),
      // By now the day has changed, so the list sent here holds only what was donated since
      // midnight, usually nothing.
      visitOnline(player) {
        sendAttributes(player);
        sendDonations(player);
      },
    },
  },

  requests: {
    c2s_family_donate_info_req: ownDonationList,

    c2s_family_donate_req(player, { type = 0 }) {
      const { transaction, tables, record } = player;
      const family = ownFamily(player);
      const kind = tables.donate.donate.get(type) ?? refuse(MSG_ERROR_CODE.eEC_Family_ConfigError);
      if (donorToday(player).count >= tables.donate.donateNum) refuse(MSG_ERROR_CODE.eEC_Family_DonateMoreTimes);
      player.take(kind.cost);
      // Counted per player and day, and only once the cost is taken.
      donorToday(player).count++;
      // Drawn once and passed on, so that the gain, the list entry and the reply agree on whether
      // the donation was critical.
      const isCrit = drawCrit(player.dice('family donation'), kind);
      contribute(player, family, donationGain(tables, { type, isCrit }));
      listDonation(transaction, family, { name: record.user.name, type, isCrit, time: transaction.now });
      countProgress(player, TaskType.FamilyDonate);
      return { type, is_crit: isCrit };
    },

    c2s_get_donate_progress_reward_req(player, { progress = 0 }) {
      const { transaction, tables } = player;
      const family = ownFamily(player);
      // The rewards depend on the progress step and on the family's level at the time of the
      // claim. A step that is not in the table, or has no entry for that level, is refused.
      const rewards =
        tables.donate.progress.get(progress)?.get(levelOf(transaction, family)) ??
        refuse(MSG_ERROR_CODE.eEC_Family_ConfigError);
      // Progress is shared by the family, but claims are kept per player, so each member can open
      // the same box once a day.
      const { claimedBoxes } = donorToday(player);
      if (claimedBoxes.includes(progress)) refuse(MSG_ERROR_CODE.eEC_Family_ProgressGot);
      // Reaching the step is enough: a box at 50 is refused at 49 and opens at 50.
      if (donationProgress(tables, donationsToday(transaction, family.id)) < progress)
        refuse(MSG_ERROR_CODE.eEC_Family_LessProgress);
      claimedBoxes.push(progress);
      player.checkRoom(rewards).give(rewards);
      return { progress };
    },
  },
};
