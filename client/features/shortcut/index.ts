// The gift for putting the game on the desktop.

import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { inWelfareHub } from '../../ui/hubs.ts';
import { CollectProxy } from './CollectProxy.ts';
import { CollectView } from './CollectView.ts';

/**
 * Brings together the page, the proxy that knows whether the gift was taken, and the two messages
 * that set this.
 */
export const shortcut: Feature = {
  screens: [
    {
      view: CollectView,
      sound: true,
      layer: 'activityLayer',
      effect: 'static',
      detour: inWelfareHub(() => GameTool.EnableFavorite),
    },
  ],
  proxies: [CollectProxy],
  commands: {
    // Only a status of 1 means taken. Any other value, or none, leaves the gift open to be
    // claimed.
    s2c_shortcut_gift_status_notify({ status }) {
      GameData.CollectProxy.hasRewarded = status === 1;
    },
    s2c_get_shortcut_gift_response({ result }) {
      if (result !== MSG_ERROR_CODE.eEC_Sucess) return;
      // Set at once, so that a further claim gets the toast instead of another request.
      GameData.CollectProxy.hasRewarded = true;
      GameData.ItemProxy.push(GameData.tables.collection.reward);
    },
  },
};
