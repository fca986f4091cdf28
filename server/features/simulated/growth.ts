// Simulated players grow, as humans do: each night some gain a level, and their heroes and gear keep up with it.
import { HOUR, startOfDay } from '../../../common/time.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { giveSimulatedPlayersStars } from '../dungeon/simulated.ts';
import { giveSimulatedPlayersRecords } from '../expedition/simulated.ts';
import { giveSimulatedPlayersTreasures } from '../treasure/simulated.ts';
import { BREAK_LEVELS, simulatedPlayers } from './index.ts';

/** The chance to gain a level in a night, in percent for each level that a player has. */
const CHANCE_PER_LEVEL = 1.5;
/** After so many levels a hero has one more star, a piece of gear takes a step, and so does a talisman or pet. */
const LEVELS_PER = { star: 24, gearStep: 9, treasureStep: 14 };

function gainLevel({ record, tables }: Player): void {
  const lv = ++record.user.lv;
  for (const hero of record.heroes.values()) {
    hero.lv++;
    if (hero.lv % LEVELS_PER.star === 0) hero.star = Math.min(5, hero.star + 1);
    if (lv >= tables.hero_break.openLv) hero.breakStep = Math.floor(hero.lv / BREAK_LEVELS);
  }
  for (const piece of record.equips.values()) {
    piece.lv++;
    if (lv % LEVELS_PER.gearStep === 0) {
      piece.tplId = tables.advanced_lvup.steps.get(piece.tplId)?.toStepID ?? piece.tplId;
    }
  }
  for (const treasure of [...record.talismans.values(), ...record.pets.values()]) {
    if (lv % 4 === 0) treasure.lv++;
    if (lv % LEVELS_PER.treasureStep === 0) treasure.step++;
  }
}

export const growth: Feature = {
  jobs: {
    'simulated players grow': {
      // Not at midnight, when contests are decided.
      next: last => startOfDay(last - 4 * HOUR, 1) + 4 * HOUR,
      run(transaction) {
        const { dice, tables } = transaction.game;
        for (const id of simulatedPlayers) {
          const player = transaction.player(id)!;
          // Who is far ahead has come there by playing often, and goes on so.
          const chance = player.lv * CHANCE_PER_LEVEL;
          if (player.lv < tables.lv.maxLv && dice.number(1, 100) <= chance) gainLevel(player);
        }
        giveSimulatedPlayersTreasures(transaction);
        giveSimulatedPlayersStars(transaction);
        giveSimulatedPlayersRecords(transaction);
      },
    },
  },
};
