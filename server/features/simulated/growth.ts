// Simulated players grow, as humans do: each night some gain a level, and their heroes and gear keep up with it.
import { treasureLimitLv, treasureMaxStep } from '../../../common/rules/treasure.ts';
import type { Tables } from '../../../common/tables.ts';
import { DAY, HOUR, startOfDay } from '../../../common/time.ts';
import { setDeadline } from '../../core/deadlines.ts';
import { Dice } from '../../core/dice.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { dungeonRecord } from '../dungeon/progress.ts';
import { giveDungeonStars } from '../dungeon/simulated.ts';
import { giveEquipment } from '../equipment/simulated.ts';
import { giveExpeditionRecords } from '../expedition/simulated.ts';
import { giveTreasures } from '../treasure/simulated.ts';
import { BREAK_LEVELS, firstLevel, simulatedPlayers } from './index.ts';

/** One player's chance in a night. */
const GROWTH = 'simulated growth';
/** The chance to gain a level in a night, in percent for each level that a player has. */
const CHANCE_PER_LEVEL = 1.65;
/** The most experience that a player earns in a day: as much as a human who plays once or twice every day. */
const MAX_DAILY_EXP = 35_000;
/** After so many levels a hero has one more star, a piece of gear takes a step, and so does a talisman or pet. */
const LEVELS_PER = { star: 24, gearStep: 9, treasureStep: 14 };

/** Who is far ahead has come there by playing often, and goes on so, until a level costs more than a day's experience. */
const gainsLevel = ({ lv: { exp } }: Tables, lv: number, dice: Dice): boolean =>
  dice.number(1, 100) <= Math.min(lv * CHANCE_PER_LEVEL, (100 * MAX_DAILY_EXP) / exp.get(lv)!);

/** A player's own dice, so that who has done better than others of its level goes on so. */
const diceOf = (player: Player) => new Dice(simulatedPlayers.indexOf(player.id));

function gainLevel(player: Player): void {
  const { record, tables } = player;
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
  for (const [table, treasures] of [
    [tables.magic_equip, record.talismans],
    [tables.pet_equip, record.pets],
  ] as const) {
    for (const treasure of treasures.values()) {
      if (lv % 4 === 0) treasure.lv = Math.min(treasure.lv + 1, treasureLimitLv(table, lv));
      if (lv % LEVELS_PER.treasureStep === 0) {
        treasure.step = Math.min(treasure.step + 1, treasureMaxStep(table, treasure.tplId));
      }
    }
  }
  const dice = diceOf(player);
  giveTreasures(player, dice);
  giveDungeonStars(player, dice);
  giveExpeditionRecords(player, dice);
}

/** Gives a player whose level was its talent from the first day the level that it would have grown to, and what suits it. */
function weaken(player: Player): void {
  const { record, tables, transaction } = player;
  const dice = diceOf(player);
  const talent = player.lv;
  let lv = firstLevel(talent);
  for (let night = transaction.game.opened + DAY; night < transaction.now && lv < talent; night += DAY) {
    if (gainsLevel(tables, lv, dice)) lv++;
  }
  record.user.lv = lv;
  for (const hero of record.heroes.values()) {
    hero.lv = Math.ceil((hero.lv * lv) / talent);
    hero.star = Math.min(hero.star, 1 + Math.floor(hero.lv / LEVELS_PER.star));
    hero.breakStep = lv < tables.hero_break.openLv ? 0 : Math.floor(hero.lv / BREAK_LEVELS);
    hero.talismanID = hero.petID = 0;
  }
  for (const gear of [record.equips, record.talismans, record.pets]) gear.clear();
  dungeonRecord(player).stars.clear();
  giveEquipment(player, dice);
  giveTreasures(player, dice);
  giveDungeonStars(player, dice);
  giveExpeditionRecords(player, dice);
}

export const growth: Feature = {
  upgrades: {
    'simulated players start close to a newcomer': {
      player(player) {
        if (simulatedPlayers.includes(player.id)) weaken(player);
      },
    },
  },

  jobs: {
    'simulated players grow': {
      // Not at midnight, when contests are decided.
      next: last => startOfDay(last - 4 * HOUR, 1) + 4 * HOUR,
      run(transaction) {
        for (const id of simulatedPlayers) setDeadline(transaction, GROWTH, id, transaction.now);
      },
    },
  },

  deadlines: {
    [GROWTH](transaction, id) {
      const player = transaction.player(id)!;
      if (player.lv < player.tables.lv.maxLv && gainsLevel(player.tables, player.lv, transaction.game.dice))
        gainLevel(player);
    },
  },
};
