// Presents for those who redeem a code, keep the game at hand or bring others along. The server gives them; here they are
// shown.
import { MSG_ERROR_CODE } from '../../common/result.ts';
import type { Commands } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { EnumCoreNotify } from '../app/notifications.ts';
import { GetItemType } from '../model/rewards.ts';

const OK = MSG_ERROR_CODE.eEC_Sucess;

export const commands: Commands = {
  s2c_get_cdkey_gift_response({ result, gift_id: giftID = 0 }) {
    if (result !== OK) return;
    // A successful reply can still name a gift that the tables lack. The player then sees the
    // invalid code error instead of an empty reward.
    const gift = GameData.tables.key.gifts.get(giftID);
    if (gift) GameData.ItemProxy.push(gift.giftReward, { giftID, type: GetItemType.item });
    else GameData.facade.sendNotification(EnumCoreNotify.RESOLVE_ERROR_CODE, MSG_ERROR_CODE.eEC_Cdkey_Invalid);
  },

  s2c_shortcut_gift_status_notify({ status }) {
    // Any status other than 1, even a missing one, counts as not yet rewarded.
    GameData.CollectProxy.hasRewarded = status === 1;
  },
  s2c_get_shortcut_gift_response({ result }) {
    if (result !== OK) return;
    GameData.CollectProxy.hasRewarded = true;
    GameData.ItemProxy.push(GameData.tables.collection.reward);
  },

  s2c_invited_player_and_gift_status_response: status => GameData.InviteProxy.updateStatus(status),
  s2c_invite_player_success_notify: ({ data = {} }) => GameData.InviteProxy.addPlayer(data),
  s2c_get_invite_suc_gift_response({ result, idx = 0 }) {
    if (result !== OK) return;
    // `idx` counts from 1 and the array from 0, so 1 marks `invitedArr[0]`. The default 0 looks up
    // -1, finds nobody and marks no one.
    const player = GameData.InviteProxy.invitedArr[idx - 1];
    if (player) player.isRewarded = true;
    // The table is keyed by `idx` itself, without the shift. A missing row gives an empty list.
    GameData.ItemProxy.push(GameData.tables.invite.rewards.get(idx) ?? []);
  },
  s2c_get_invite_rand_gift_response({ result, gift_id = 0 }) {
    if (result !== OK) return;
    // The share is counted even if the gift has no row in the tables.
    GameData.InviteProxy.countShareGift();
    GameData.ItemProxy.push(GameData.tables.invite.gifts.get(gift_id) ?? []);
  },
};
