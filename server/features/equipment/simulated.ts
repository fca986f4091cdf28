import { heroEquips } from '../../../common/rules/equipment.ts';
import { EQUIP_SLOTS } from '../../../common/rules/equipment-best.ts';
import { lineup } from '../../../common/rules/player.ts';
import type { Dice } from '../../core/dice.ts';
import type { Player } from '../../core/player.ts';

/** About every so many player levels a piece has taken one more step. */
const LEVELS_PER_STEP = 9;

/** Gives the fighting heroes of a simulated player four pieces each that suit the player's level, if they have none. */
export function giveEquipment(player: Player, dice: Dice): void {
  const { record, tables } = player;
  for (const heroID of lineup(record).values()) {
    if (heroEquips(record, heroID).length > 0) continue;
    const { occupation } = tables.hero.information.named(heroID)!;
    const fitting = [...tables.equipment_basics.templates.values()].filter(({ career }) => career === occupation);
    for (const slot of EQUIP_SLOTS) {
      const chain = fitting.filter(({ type }) => type === slot).map(({ id }) => id);
      wearOne(player, heroID, chain, dice);
    }
  }
}

/** `chain` holds the templates of one career and slot, from the first step to the last. */
function wearOne({ record, lv: playerLv }: Player, hero: number, chain: readonly number[], dice: Dice): void {
  const usualStep = Math.min(Math.floor(playerLv / LEVELS_PER_STEP), chain.length - 1);
  const tplId = chain[dice.number(Math.max(0, usualStep - 2), usualStep)]!;
  const lv = dice.number(Math.ceil(playerLv * 0.5), Math.ceil(playerLv * 0.8));
  const id = ++record.lastSerial;
  record.equips.set(id, { id, tplId, lv, hero });
}
