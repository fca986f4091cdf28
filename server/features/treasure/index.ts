// Putting talismans and pets on heroes, and taking them off.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { treasureSlot } from '../../../common/rules/equipment-best.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, type TreasureKind, treasureData } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';

function putOn(player: Player, kind: TreasureKind, serial_id = 0, hero_id = 0) {
  const { hero: wearer } = player.treasure(kind, serial_id);
  const worn = player.hero(hero_id)[treasureSlot[kind]];
  if (wearer !== 0 && wearer !== hero_id) refuse(MSG_ERROR_CODE.eEC_MagicEquip_WornByOther);
  if (worn !== 0 && worn !== serial_id) player.changeTreasure(kind, worn, { hero: 0 });
  player.changeTreasure(kind, serial_id, { hero: hero_id });
  player.changeHero(hero_id, { [treasureSlot[kind]]: serial_id });
  return { serial_id, hero_id };
}

function takeOff(player: Player, kind: TreasureKind, hero_id = 0) {
  player.changeTreasure(kind, player.hero(hero_id)[treasureSlot[kind]], { hero: 0 });
  player.changeHero(hero_id, { [treasureSlot[kind]]: 0 });
  return { hero_id };
}

export const treasure: Feature = {
  signIn(player) {
    const { talismans, pets } = player.record;
    player.send('s2c_magic_equip_data_notify', { data: [...talismans.values()].map(treasureData) });
    player.send('s2c_pet_data_notify', { data: [...pets.values()].map(treasureData) });
  },

  requests: {
    c2s_magic_equip_put_on_request: (player, { serial_id, hero_id }) => putOn(player, 'talismans', serial_id, hero_id),
    c2s_magic_equip_take_off_request: (player, { hero_id }) => takeOff(player, 'talismans', hero_id),
    c2s_pet_put_on_request: (player, { serial_id, hero_id }) => putOn(player, 'pets', serial_id, hero_id),
    c2s_pet_take_off_request: (player, { hero_id }) => takeOff(player, 'pets', hero_id),
  },
};
