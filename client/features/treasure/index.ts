// Talismans and pets (together: treasures): a hero wears one of each. The two share one model and one set of screens.
import type { magic_equip_data } from '../../../common/messages.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { type Kind, PET, TALISMAN } from './kinds.ts';
import { PetProxy } from './PetProxy.ts';
import { TalismanProxy } from './TalismanProxy.ts';
import { PetListView, PetListViewMediator, TalismanListView, TalismanListViewMediator } from './TreasureListView.ts';
import { MagicEquipManualView, PetManualView } from './TreasureManualView.ts';
import { MagicEquipPreviewView, PetPreviewView } from './TreasurePreviewView.ts';
import {
  PetReplaceView,
  PetReplaceViewMediator,
  TalismanReplaceView,
  TalismanReplaceViewMediator,
} from './TreasureReplaceView.ts';
import { sceneResources } from './TreasureSceneView.ts';
import { BagPetTipView, BagTalismanTipView } from './TreasureTipView.ts';
import { PetView, PetViewMediator, TalismanView, TalismanViewMediator } from './TreasureView.ts';

const OK = MSG_ERROR_CODE.eEC_Sucess;

interface Reply {
  readonly result?: number;
  readonly serial_id?: number;
}

function commandsOf({ proxy, family }: Kind): Feature['commands'] {
  const update = ({ data }: { data: readonly magic_equip_data[] }) => GameData[proxy].update(data);
  return {
    [`s2c_${family}_data_notify`]: update,
    [`s2c_${family}_add_notify`]: update,
    [`s2c_${family}_update_notify`]: update,
    [`s2c_${family}_rem_notify`]: ({ serial_id }: { serial_id: readonly number[] }) =>
      GameData[proxy].remove(serial_id),
    /** Refused levels are on the screen already: signing in again restores the server's level and materials. */
    [`s2c_${family}_advance_lev_response`]({ result }: Reply) {
      if (result !== OK) SocketManager.onSocketClose();
    },
    [`s2c_${family}_advance_star_response`]({ result, serial_id = 0 }: Reply) {
      if (result === OK) GameData[proxy].showStepGain(serial_id);
    },
  };
}

const withScene = (kind: Kind) => ({ isFullScreen: true, sound: true, resources: sceneResources(kind) });

export const treasure: Feature = {
  proxies: [TalismanProxy, PetProxy],
  screens: [
    { view: TalismanView, mediator: TalismanViewMediator, ...withScene(TALISMAN) },
    { view: PetView, mediator: PetViewMediator, ...withScene(PET) },
    { view: TalismanReplaceView, mediator: TalismanReplaceViewMediator, sound: true },
    { view: PetReplaceView, mediator: PetReplaceViewMediator, sound: true },
    { view: TalismanListView, mediator: TalismanListViewMediator, sound: true },
    { view: PetListView, mediator: PetListViewMediator, sound: true },
    { view: BagTalismanTipView, sound: true },
    { view: BagPetTipView, sound: true },
    { view: MagicEquipManualView, isFullScreen: true, sound: true, resources: [TALISMAN.pictureAtlas] },
    { view: PetManualView, isFullScreen: true, sound: true, resources: [PET.pictureAtlas] },
    { view: MagicEquipPreviewView, ...withScene(TALISMAN) },
    { view: PetPreviewView, ...withScene(PET) },
  ],
  commands: { ...commandsOf(TALISMAN), ...commandsOf(PET) },
};
