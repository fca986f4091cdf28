// The page on which the player redeems a gift code.

import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { GetItemType } from '../../model/rewards.ts';
import { inWelfareHub } from '../../ui/hubs.ts';
import { ActivationCodeView, ActivationCodeViewMediator } from './ActivationCodeView.ts';

/**
 * The detour receives a function, so `EnableActivation` is read when it is asked for and not when
 * this module loads.
 */
export const giftCode: Feature = {
  screens: [
    {
      view: ActivationCodeView,
      mediator: ActivationCodeViewMediator,
      layer: 'activityLayer',
      effect: 'static',
      detour: inWelfareHub(() => GameTool.EnableActivation),
    },
  ],
  commands: {
    // Pays out a redeemed gift. The message carries only the gift's id, and the items come from
    // the client's own table. If the table lacks the id, the player sees the error for an invalid
    // code instead of an empty popup.
    s2c_get_cdkey_gift_response({ result, gift_id: giftID = 0 }) {
      if (result !== MSG_ERROR_CODE.eEC_Sucess) return;
      const gift = GameData.tables.key.gifts.get(giftID);
      if (gift) GameData.ItemProxy.push(gift.giftReward, { giftID, type: GetItemType.item });
      else GameData.facade.sendNotification(EnumCoreNotify.RESOLVE_ERROR_CODE, MSG_ERROR_CODE.eEC_Cdkey_Invalid);
    },
  },
};
