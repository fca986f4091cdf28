// Equipment: who wears it, and its levels and steps.
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { equipLevelCost, heroEquips, refuseEquipLevel, refuseEquipStep } from '../../../common/rules/equipment.ts';
import type { Feature } from '../../core/feature.ts';
import { equipData } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { forSimulatedPlayers } from '../simulated/index.ts';
import { giveEquipment } from './simulated.ts';

export const equipment: Feature = {
  upgrades: { 'simulated players wear equipment': { world: forSimulatedPlayers(2, giveEquipment) } },

  signIn(player) {
    const { equips } = player.record;
    player.send('s2c_equip_update', { data: [...equips.values()].map(equipData) });
  },

  requests: {
    // `lv` in the request is the number of levels to add, not the level to reach, and the answer
    // returns that same number. A piece at level 3 with `lv: 2` ends at 5.
    c2s_equip_lv_up_req(player, { equip_id = 0, lv: count = 0 }) {
      const equip = player.equip(equip_id);
      // A missing `lv` arrives here as 0 too, so it is refused instead of passing as a free raise.
      if (count === 0) refuse(MSG_ERROR_CODE.eEC_InvalidParam);
      const refusal = refuseEquipLevel(player.tables, player.record, equip, count);
      if (refusal) refuse(refusal.code);
      // The price runs from the present level, so it is worked out and taken before the piece
      // changes.
      player.take([{ id: SystemID.GOLD, amount: equipLevelCost(player.tables, equip.lv, count) }]);
      player.changeEquip(equip_id, { lv: equip.lv + count });
      return { equip_id, lv: count };
    },

    c2s_equip_step_up_req(player, { equip_id = 0 }) {
      const equip = player.equip(equip_id);
      const refusal = refuseEquipStep(player.tables, player.record, equip);
      if (refusal) refuse(refusal.code);
      // The lookup relies on `refuseEquipStep` having turned down a piece that has no next step.
      const { cost, toStepID } = player.tables.advanced_lvup.steps.get(equip.tplId)!;
      player.take(cost);
      // A step swaps the template only; the piece keeps its serial number, level and wearer.
      player.changeEquip(equip_id, { tplId: toStepID });
      return { equip_id };
    },

    // All refusals come before the first change, so a refused request leaves the hero's present
    // gear on.
    c2s_equip_put_on_req(player, { hero_id = 0, equip_id = 0 }) {
      const { templates } = player.tables.equipment_basics;
      const equip = player.equip(equip_id);
      const template = templates.get(equip.tplId) ?? refuse(MSG_ERROR_CODE.eEC_Equip_ConfigError);
      if (!player.record.heroes.has(hero_id)) refuse(MSG_ERROR_CODE.eEC_Equip_HeroIsNull);
      const career = player.tables.hero.information.get(hero_id)?.occupation;
      if (template.career !== career) refuse(MSG_ERROR_CODE.eEC_Equip_CareerError);
      // `hero` 0 means that nobody wears the piece. A worn one has to be taken off first, even to
      // move it to another hero.
      if (equip.hero !== 0) refuse(MSG_ERROR_CODE.eEC_Equip_BeDressed);
      // Frees the piece of the same type, which keeps a hero at one piece per type: putting on
      // sword 5 sets sword 1 back to `hero` 0. Pieces of other types stay on. The new piece is
      // assigned after this loop, or it would match its own type and be freed again.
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
  },
};
