import { heroEquips } from '../../../common/rules/equipment.ts';
import { EQUIP_SLOTS } from '../../../common/rules/equipment-best.ts';
import { lineup } from '../../../common/rules/player.ts';
import { Dice } from '../../core/dice.ts';
import type { Player } from '../../core/player.ts';
import type { Transaction } from '../../core/transaction.ts';
import { simulatedPlayers } from '../simulated/index.ts';

/** About every so many player levels a piece has taken one more step. */
const LEVELS_PER_STEP = 9;

/** Gives the fighting heroes of all simulated players four pieces each that suit the player's level. */
export function dressSimulatedPlayers(transaction: Transaction): void {
  const dice = new Dice(2);
  const { templates } = transaction.game.tables.equipment_basics;
  const chains = new Map<string, number[]>();
  for (const { id, career, type } of templates.values()) {
    chains.set(`${career}/${type}`, [...(chains.get(`${career}/${type}`) ?? []), id]);
  }
  for (const id of simulatedPlayers) {
    const player = transaction.player(id)!;
    for (const heroID of lineup(player.record).values()) {
      if (heroEquips(player.record, heroID).length > 0) continue;
      const { occupation } = player.tables.hero.information.named(heroID)!;
      for (const slot of EQUIP_SLOTS) wearOne(player, heroID, chains.get(`${occupation}/${slot}`)!, dice);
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
