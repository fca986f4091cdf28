import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { EquipProxy } from './EquipProxy.ts';

export const equipment: Feature = {
  proxies: [EquipProxy],
  commands: {
    s2c_equip_update({ data }) {
      for (const piece of data) GameData.EquipProxy.updateEquip(piece);
      GameData.ReminderProxy.changeValue('EQUIP');
    },
    s2c_equip_del({ equip_id: ids }) {
      for (const id of ids) GameData.EquipProxy.equipInfoDic.delete(id);
      GameData.ReminderProxy.changeValue('EQUIP');
    },
  },
};
