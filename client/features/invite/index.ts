// Sharing the game, and the rewards for inviting players.

import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { inWelfareHub } from '../../ui/hubs.ts';
import { InviteFriendView, InviteFriendViewMediator } from './InviteFriendView.ts';
import { InviteProxy } from './InviteProxy.ts';
import { ShareView } from './ShareView.ts';

/**
 * The commands bring server messages into the proxy and hand rewards to the item proxy. They do
 * not touch the views; the invitation page redraws itself through its mediator.
 */
export const invite: Feature = {
  screens: [
    { view: ShareView, effect: 'static', isFullScreen: true },
    {
      view: InviteFriendView,
      mediator: InviteFriendViewMediator,
      layer: 'activityLayer',
      effect: 'static',
      detour: inWelfareHub(() => GameTool.EnablePlatformFriend),
    },
  ],
  proxies: [InviteProxy],
  commands: {
    OnMenuShareCircle: () => GameTool.log('已分享到朋友圈了'),
    OnMenuShareFriend: () => GameTool.log('已分享给朋友了'),
    s2c_invited_player_and_gift_status_response: status => GameData.InviteProxy.updateStatus(status),
    // A message without data still adds an entry, with the defaults that the proxy fills in.
    s2c_invite_player_success_notify: ({ data = {} }) => GameData.InviteProxy.addPlayer(data),
    s2c_get_invite_suc_gift_response({ result, idx = 0 }) {
      if (result !== MSG_ERROR_CODE.eEC_Sucess) return;
      // `idx` counts from 1, like the slots. A missing one becomes 0, which matches no player, so
      // nobody is marked.
      const player = GameData.InviteProxy.invitedArr[idx - 1];
      if (player) player.isRewarded = true;
      GameData.ItemProxy.push(GameData.tables.invite.rewards.get(idx) ?? []);
    },
    s2c_get_invite_rand_gift_response({ result, gift_id = 0 }) {
      if (result !== MSG_ERROR_CODE.eEC_Sucess) return;
      // The gift is counted locally, so the daily limit holds without asking the server for the
      // status again.
      GameData.InviteProxy.countShareGift();
      GameData.ItemProxy.push(GameData.tables.invite.gifts.get(gift_id) ?? []);
    },
  },
};
