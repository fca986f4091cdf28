// Recycling: souls and gear are resolved into materials; heroes, talismans and pets are reborn.
import type { item_data } from '../../../common/messages.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import type { ReplyResult } from '../../app/notifications.ts';
import { itemOf } from '../../model/rewards.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { RecycleEntranceView } from './RecycleEntranceView.ts';
import { RecycleProxy } from './RecycleProxy.ts';
import { RecycleRewardView, RecycleRewardViewMediator } from './RecycleRewardView.ts';
import {
  RecycleEquipView,
  RecycleEquipViewMediator,
  RecycleHeroView,
  RecycleHeroViewMediator,
  RecycleMagicEquipView,
  RecycleMagicEquipViewMediator,
  RecyclePetView,
  RecyclePetViewMediator,
} from './RecycleScreen.ts';
import { SCENES } from './RecycleUI.ts';

/**
 * Replies differ in the name of their item list: one may fill `ret_item`, another `reward`, and
 * one may fill neither. `onReply` takes the first that is there.
 */
interface Reply extends ReplyResult {
  ret_item?: readonly item_data[];
  reward?: readonly item_data[];
}

/**
 * The common end of the resolves and rebirths. Items are added first and released after, so that
 * the release also covers what earlier messages have added. A reply without a list must still
 * release: if `s2c_equip_resolve_items` has added three items, the `s2c_equip_resolve_ret` after
 * it adds none and only lets those three go.
 */
function onReply({ result, ret_item, reward }: Reply): void {
  // A failed request adds nothing and releases nothing.
  if (result !== MSG_ERROR_CODE.eEC_Sucess) return;
  GameData.RecycleProxy.addReturns((ret_item ?? reward ?? []).map(itemOf));
  GameData.RecycleProxy.releaseReturns();
}

/**
 * What the hero, equipment, talisman and pet screens have in common, to be spread into a screen
 * entry. Without arguments it lists the scenes and the quality light atlas; the talisman and pet
 * screens each add one atlas.
 */
const withScenes = (...atlases: string[]) => ({
  sound: true,
  resources: [...Object.values(SCENES), ResManifest.qualityLightAtlas, ...atlases],
});

export const recycle: Feature = {
  proxies: [RecycleProxy],
  screens: [
    { view: RecycleEntranceView, sound: true },
    { view: RecycleRewardView, mediator: RecycleRewardViewMediator, effect: 'static', sound: true },
    { view: RecycleHeroView, mediator: RecycleHeroViewMediator, ...withScenes() },
    { view: RecycleEquipView, mediator: RecycleEquipViewMediator, ...withScenes() },
    { view: RecycleMagicEquipView, mediator: RecycleMagicEquipViewMediator, ...withScenes(ResManifest.talismanAtlas) },
    { view: RecyclePetView, mediator: RecyclePetViewMediator, ...withScenes(ResManifest.petAtlas) },
  ],
  commands: {
    // These come before the reply to a successful resolve, which names no returns.
    s2c_equip_resolve_items: ({ items }) => GameData.RecycleProxy.addReturns(items.map(itemOf)),
    s2c_equip_resolve_ret: onReply,
    s2c_hero_reset_response(reply) {
      // The rebirth has to be added before `onReply` runs, because `onReply` ends by releasing. A
      // reply without an id counts as id 0.
      if (reply.result === MSG_ERROR_CODE.eEC_Sucess) GameData.RecycleProxy.addRebirth(reply.id ?? 0);
      onReply(reply);
    },
    s2c_hero_soul_resolve_ret: onReply,
    s2c_magic_equip_decompose_response: onReply,
    s2c_magic_equip_reset_response: onReply,
    s2c_pet_decompose_response: onReply,
    s2c_pet_reset_response: onReply,
  },
};
