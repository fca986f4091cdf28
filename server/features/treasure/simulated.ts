import { treasureSlot } from '../../../common/rules/equipment-best.ts';
import { lineup } from '../../../common/rules/player.ts';
import { treasureLimitLv } from '../../../common/rules/treasure.ts';
import type { Dice } from '../../core/dice.ts';
import type { Player, TreasureKind } from '../../core/player.ts';

/** After a kind has opened, so many player levels bring the next quality, and so many the next step. */
const LEVELS_PER_QUALITY = 22;
const LEVELS_PER_STEP = 14;

/** Gives the fighting heroes of a simulated player a talisman and a pet that suit the player's level, if they have none. */
export function giveTreasures(player: Player, dice: Dice): void {
  for (const heroID of lineup(player.record).values()) {
    wearOne(player, heroID, 'talismans', dice);
    wearOne(player, heroID, 'pets', dice);
  }
}

function wearOne({ record, tables, lv: playerLv }: Player, heroID: number, kind: TreasureKind, dice: Dice): void {
  const table = kind === 'pets' ? tables.pet_equip : tables.magic_equip;
  const hero = record.heroes.get(heroID);
  const levelsOpen = playerLv - table.openLv;
  if (!hero || hero[treasureSlot[kind]] || levelsOpen < 0) return;
  const within = [...table.templates.values()].filter(({ quality }) => quality <= 1 + levelsOpen / LEVELS_PER_QUALITY);
  const usualLv = Math.min(treasureLimitLv(table, playerLv), Math.ceil(levelsOpen / 2));
  const lv = dice.number(Math.floor(usualLv / 2), usualLv);
  const step = dice.number(0, Math.floor(levelsOpen / LEVELS_PER_STEP));
  const id = ++record.lastSerial;
  record[kind].set(id, { id, tplId: dice.pick(within).id, lv, step, hero: heroID });
  hero[treasureSlot[kind]] = id;
}
