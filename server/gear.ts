// Equipment, talismans and pets.
import type { Feature } from './core/feature.ts';
import { equipData, treasureData } from './core/player.ts';

export const gear: Feature = {
  signIn(player) {
    const { equips, talismans, pets } = player.record;
    player.tell('s2c_equip_update', { data: [...equips.values()].map(equipData) });
    player.tell('s2c_magic_equip_data_notify', { data: [...talismans.values()].map(treasureData) });
    player.tell('s2c_pet_data_notify', { data: [...pets.values()].map(treasureData) });
  },
};
