// Equipment: its model, and the screens on which the hero of the hero hub wears, raises and changes it.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { EquipProxy } from './EquipProxy.ts';
import { EquipSuitUpView } from './EquipSuitUpView.ts';
import { EquipSuitView, EquipSuitViewMediator } from './EquipSuitView.ts';
import { EquipView, EquipViewMediator } from './EquipView.ts';
import { GetEquipView } from './GetEquipView.ts';
import { ReplaceEquipView, ReplaceEquipViewMediator } from './ReplaceEquipView.ts';

const OK = MSG_ERROR_CODE.eEC_Sucess;

export const equipment: Feature = {
  proxies: [EquipProxy],
  screens: [
    { view: EquipView, mediator: EquipViewMediator, isFullScreen: true, sound: true },
    { view: EquipSuitView, mediator: EquipSuitViewMediator, isFullScreen: true, sound: true },
    { view: ReplaceEquipView, mediator: ReplaceEquipViewMediator, sound: true },
    { view: GetEquipView, sound: true },
    { view: EquipSuitUpView, layer: 'toastLayer', ignoreViewEvent: true, loading: 'none' },
  ],
  commands: {
    s2c_equip_update({ data }) {
      for (const piece of data) GameData.EquipProxy.updateEquip(piece);
      GameData.ReminderProxy.changeValue('EQUIP');
    },
    s2c_equip_del({ equip_id: ids }) {
      for (const id of ids) GameData.EquipProxy.equipInfoDic.delete(id);
      GameData.ReminderProxy.changeValue('EQUIP');
    },
    /** Refused levels are on the screen already: signing in again restores the server's levels and gold. */
    s2c_equip_lv_up_ret({ result }) {
      if (result !== OK) SocketManager.onSocketClose();
    },
    s2c_equip_put_on_ret({ result }) {
      if (result === OK) UIManager.shutdown('ReplaceEquipView');
    },
  },
};
