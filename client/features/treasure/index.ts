// Talismans and pets: a hero wears one of each.
import type { magic_equip_data, pet_data } from '../../../common/messages.ts';
import type { TreasureState } from '../../../common/rules/player.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import type { OwnedRecords } from '../../app/OwnedRecords.ts';
import { PetProxy } from './PetProxy.ts';
import { TalismanProxy } from './TalismanProxy.ts';

function update(owned: OwnedRecords<TreasureState>, data: readonly (magic_equip_data | pet_data)[]): void {
  for (const { serial_id: id = 0, config_id: tplId = 0, lev: lv = 0, star: step = 0, hero_id: hero = 0 } of data) {
    owned.set(id, Object.assign(owned.get(id) ?? {}, { id, tplId, lv, step, hero }));
  }
}

type Arrival = { readonly data: readonly (magic_equip_data | pet_data)[] };
type Removal = { readonly serial_id: readonly number[] };

function updateTalismans({ data }: Arrival): void {
  update(GameData.TalismanProxy.talismanInfoDic, data);
  GameData.ReminderProxy.changeValue('Talisman');
}

function updatePets({ data }: Arrival): void {
  update(GameData.PetProxy.petInfoDic, data);
  GameData.ReminderProxy.changeValue('Pet');
}

export const treasure: Feature = {
  proxies: [TalismanProxy, PetProxy],
  commands: {
    s2c_magic_equip_data_notify: updateTalismans,
    s2c_magic_equip_add_notify: updateTalismans,
    s2c_magic_equip_update_notify: updateTalismans,
    s2c_magic_equip_rem_notify({ serial_id: ids }: Removal) {
      for (const id of ids) GameData.TalismanProxy.talismanInfoDic.delete(id);
      GameData.ReminderProxy.changeValue('Talisman');
    },
    s2c_pet_data_notify: updatePets,
    s2c_pet_add_notify: updatePets,
    s2c_pet_update_notify: updatePets,
    s2c_pet_rem_notify({ serial_id: ids }: Removal) {
      for (const id of ids) GameData.PetProxy.petInfoDic.delete(id);
      GameData.ReminderProxy.changeValue('Pet');
    },
  },
};
