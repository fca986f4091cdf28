// Equipment, talismans and pets: who wears them, and how equipment grows.
import { SystemID } from '../common/ids.ts';
import { MSG_ERROR_CODE } from '../common/result.ts';
import { equipLevelCost, heroEquips, refuseEquipLevel, refuseEquipStep } from '../common/rules/gear.ts';
import { treasureSlot } from '../common/rules/wear.ts';
import type { Feature } from './core/feature.ts';
import { equipData, type Player, type TreasureKind, treasureData } from './core/player.ts';
import { refuse } from './core/turn.ts';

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

export const gear: Feature = {
  signIn(player) {
    const { equips, talismans, pets } = player.record;
    player.tell('s2c_equip_update', { data: [...equips.values()].map(equipData) });
    player.tell('s2c_magic_equip_data_notify', { data: [...talismans.values()].map(treasureData) });
    player.tell('s2c_pet_data_notify', { data: [...pets.values()].map(treasureData) });
  },

  requests: {
    c2s_equip_lv_up_req(player, { equip_id = 0, lv: count = 0 }) {
      const equip = player.equip(equip_id);
      if (count === 0) refuse(MSG_ERROR_CODE.eEC_InvalidParam);
      player.obey(refuseEquipLevel(player.tables, player.record, equip, count), MSG_ERROR_CODE.eEC_Equip_MaxLv);
      player.take([{ id: SystemID.GOLD, amount: equipLevelCost(player.tables, equip.lv, count) }]);
      player.changeEquip(equip_id, { lv: equip.lv + count });
      return { equip_id, lv: count };
    },

    c2s_equip_step_up_req(player, { equip_id = 0 }) {
      const equip = player.equip(equip_id);
      player.obey(refuseEquipStep(player.tables, player.record, equip), MSG_ERROR_CODE.eEC_Equip_MaxLv);
      const { cost, toStepID } = player.tables.advanced_lvup.steps.get(equip.tplId)!;
      player.take(cost);
      player.changeEquip(equip_id, { tplId: toStepID });
      return { equip_id };
    },

    c2s_equip_put_on_req(player, { hero_id = 0, equip_id = 0 }) {
      const { templates } = player.tables.equipment_basics;
      const equip = player.equip(equip_id);
      const template = templates.get(equip.tplId) ?? refuse(MSG_ERROR_CODE.eEC_Equip_ConfigError);
      const career = player.tables.hero.information.get(player.hero(hero_id).id)?.occupation;
      if (template.career !== career) refuse(MSG_ERROR_CODE.eEC_Equip_CareerError);
      if (equip.hero !== 0) refuse(MSG_ERROR_CODE.eEC_Equip_BeDressed);
      for (const worn of heroEquips(player.record, hero_id)) {
        if (templates.get(worn.tplId)?.type === template.type) player.changeEquip(worn.id, { hero: 0 });
      }
      player.changeEquip(equip_id, { hero: hero_id });
      return { hero_id, equip_id };
    },

    c2s_equip_take_off_req(player, { equip_id = 0 }) {
      if (player.equip(equip_id).hero === 0) refuse(MSG_ERROR_CODE.eEC_Equip_NoHearWeard);
      player.changeEquip(equip_id, { hero: 0 });
      return { equip_id };
    },

    c2s_magic_equip_put_on_request: (player, { serial_id, hero_id }) => putOn(player, 'talismans', serial_id, hero_id),
    c2s_magic_equip_take_off_request: (player, { hero_id }) => takeOff(player, 'talismans', hero_id),
    c2s_pet_put_on_request: (player, { serial_id, hero_id }) => putOn(player, 'pets', serial_id, hero_id),
    c2s_pet_take_off_request: (player, { hero_id }) => takeOff(player, 'pets', hero_id),
  },
};
