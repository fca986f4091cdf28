// Rewards for inviting new players and for sharing the game.

import { TaskType } from '../../../common/enums/welfare.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../core/feature.ts';
import { dailyRecord, playerRecord } from '../../core/player.ts';
import { refuse, type Transaction } from '../../core/transaction.ts';
import { linkPlatformFriends } from '../friend/index.ts';
import { profileOf } from '../user/profiles.ts';
import { countProgress } from '../welfare/progress.ts';

interface Guest {
  id: string;
  /**
   * Whether the host has claimed the reward for this guest. It says nothing about gifts to the
   * guest.
   */
  isRewarded: boolean;
}

/** Later guests are not recorded; this is more than there are rewards for. */
const MAX_GUESTS = 50;

/**
 * The order of `guests` matters: a guest's position, counted from 1, selects the reward. Removing
 * or reordering entries would shift the rewards of those behind.
 */
const hosts = playerRecord('invitations', () => ({ guests: [] as Guest[] }));
/**
 * `count` starts again at 0 each day, which turns `maxSend` into a daily limit.
 */
const shareGifts = dailyRecord('share gifts', () => ({ count: 0, last: 0 }), ['last']);

const guestData = (transaction: Transaction, { id, isRewarded }: Guest) => ({
  player_id: id,
  figure_url: profileOf(transaction, id)!.avatar,
  gift_status: Number(isRewarded),
});

export const invite: Feature = {
  upgrades: {
    'invited players are platform friends': {
      world(transaction) {
        for (const key of transaction.keys('invitations/')) {
          // The rest of the key after the prefix is the host's player id: "invitations/7" belongs
          // to player "7".
          const host = transaction.player(key.slice('invitations/'.length))!;
          for (const { id } of hosts(host).guests) linkPlatformFriends(host, transaction.player(id)!);
        }
      },
    },
  },

  signIn(player, { inviter_id }) {
    const { transaction, id, record } = player;
    // A login time of 0 marks a player who has not signed in before, so a returning player with an
    // invitation is ignored. This holds only while the login time is still unset when this handler
    // runs.
    const host = record.loginTime === 0 && inviter_id ? transaction.player(inviter_id) : undefined;
    // Returns quietly instead of refusing, because an ordinary sign-in without an invitation also
    // ends here.
    if (!host || host.id === id || hosts(host).guests.length >= MAX_GUESTS) return;
    const guest = { id, isRewarded: false };
    hosts(host).guests.push(guest);
    linkPlatformFriends(host, player);
    host.send('s2c_invite_player_success_notify', { data: guestData(transaction, guest) });
  },

  requests: {
    c2s_invited_player_and_gift_status_request(player) {
      const { count, last } = shareGifts(player);
      const data = hosts(player).guests.map(guest => guestData(player.transaction, guest));
      return { data, rand_gift_count: count, get_rand_gift_time: last };
    },

    c2s_get_invite_suc_gift_request(player, { idx = 0 }) {
      // `idx` counts from 1. A missing `idx` becomes 0 and looks up position -1, which is
      // undefined and therefore refused.
      const guest = hosts(player).guests[idx - 1] ?? refuse(MSG_ERROR_CODE.eEC_InvalidParam);
      if (guest.isRewarded) refuse(MSG_ERROR_CODE.eEC_Invite_HasGotGift);
      // The same `idx` picks the reward. If the table has none for it, the request is refused
      // before the guest is marked as rewarded.
      player.give(player.tables.invite.rewards.get(idx) ?? refuse(MSG_ERROR_CODE.eEC_InvalidParam));
      guest.isRewarded = true;
      return { idx };
    },

    c2s_get_invite_rand_gift_request(player) {
      const { gifts, maxSend } = player.tables.invite;
      const today = shareGifts(player);
      if (today.count >= maxSend) refuse(MSG_ERROR_CODE.eEC_Share_GiftLimit);
      // Picks the key rather than the gift, since the reply has to name the gift by its id.
      const gift_id = player.dice('share gift').pick([...gifts.keys()]);
      player.give(gifts.get(gift_id)!);
      today.count++;
      today.last = player.transaction.now;
      return { gift_id };
    },

    // Sharing only advances the task. The random gift is claimed by the separate request above.
    c2s_share_operation_request(player) {
      countProgress(player, TaskType.Share);
    },

    c2s_invite_operation_request(player) {
      countProgress(player, TaskType.Invite);
    },
  },
};
