// Talismans and pets: who wears them, and their levels and steps. Composing is the bag's.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { treasureOpenLv, treasureSlot } from '../../../common/rules/equipment-best.ts';
import { spareCopies } from '../../../common/rules/items.ts';
import {
  refuseTreasureLevel,
  refuseTreasureStep,
  treasureLevelCost,
  treasureMaxLv,
  treasureMaxStep,
  treasureStepCopies,
  treasureStepCost,
  treasureTable,
} from '../../../common/rules/treasure.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, type TreasureKind, treasureData } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { forSimulatedPlayers } from '../simulated/index.ts';
import { giveTreasures } from './simulated.ts';

const {
  eEC_InvalidParam,
  eEC_LessLevel,
  eEC_MagicEquip_MaxLevel,
  eEC_MagicEquip_MaxStar,
  eEC_MagicEquip_NotFound,
  eEC_MagicEquip_WornByOther,
} = MSG_ERROR_CODE;

/** The fields of this feature's requests, which are the same for both kinds. */
interface Request {
  /**
   * Names one copy of a treasure, whereas its template id is shared by copies of the same
   * treasure.
   */
  serial_id?: number;
  hero_id?: number;
  /**
   * Levels to buy at once. A missing count becomes 0, which raiseLevel refuses.
   */
  add_lev?: number;
  add_star?: number;
  comsume_serial_id?: readonly number[];
}

/**
 * Buys several levels as one purchase. The payment comes after the checks and the new level after
 * the payment, so a count that cannot be paid in full buys nothing. If 750 pills pay for levels 1
 * and 2, asking for 3 is refused and leaves the level at 0.
 */
function raiseLevel(player: Player, kind: TreasureKind, { serial_id = 0, add_lev = 0 }: Request) {
  const treasure = player.treasure(kind, serial_id);
  const table = treasureTable(player.tables, treasure.tplId);
  const { quality } = table.templates.named(treasure.tplId)!;
  const lv = treasure.lv + add_lev;
  if (add_lev === 0) refuse(eEC_InvalidParam);
  // The cap is checked before the cost is worked out, so that a count like 2 ** 32 - 1 ends here
  // and never reaches treasureLevelCost.
  if (lv > treasureMaxLv(table, quality)) refuse(eEC_MagicEquip_MaxLevel);
  player.refuseIf(refuseTreasureLevel(player.tables, player.record, treasure, add_lev), eEC_LessLevel);
  player.take(treasureLevelCost(table, quality, treasure.lv, add_lev));
  player.changeTreasure(kind, serial_id, { lv });
  return { serial_id, cur_lev: lv };
}

/**
 * Raises a treasure by one step, paid for with items and with spare copies that the client picks
 * by serial id. A request must ask for exactly one step.
 */
function raiseStep(
  player: Player,
  kind: TreasureKind,
  { serial_id = 0, add_star, comsume_serial_id: copies = [] }: Request,
) {
  const treasure = player.treasure(kind, serial_id);
  const table = treasureTable(player.tables, treasure.tplId);
  const step = treasure.step + 1;
  if (add_star !== 1) refuse(eEC_InvalidParam);
  if (step > treasureMaxStep(table, treasure.tplId)) refuse(eEC_MagicEquip_MaxStar);
  player.refuseIf(refuseTreasureStep(player.tables, player.record, treasure), eEC_LessLevel);
  // Looks only in the record of this kind and for this template, so a copy of another treasure
  // does not count.
  const spares = new Set(spareCopies(player.record[kind], treasure.tplId).map(({ id }) => id));
  if (copies.some(id => !spares.has(id))) refuse(eEC_MagicEquip_NotFound);
  // The number must match exactly: surplus copies are refused rather than used up. A repeated id
  // gets past this check and the one above, and is turned down by removeGear.
  if (copies.length !== treasureStepCopies(table, treasure)) refuse(eEC_InvalidParam);
  // The cost also lists the copies, under the template's own id. They are left out here because
  // the next line removes the chosen ones by serial id, and they would otherwise be charged twice.
  player.take(treasureStepCost(table, treasure).filter(({ id }) => id !== treasure.tplId));
  player.removeGear(kind, copies);
  player.changeTreasure(kind, serial_id, { step });
  return { serial_id, cur_star: step };
}

/**
 * Wearing is recorded on both sides, as the hero in the treasure and as the serial id in the
 * hero's slot, with 0 for none. Both sides must change together.
 */
function putOn(player: Player, kind: TreasureKind, { serial_id = 0, hero_id = 0 }: Request) {
  const { hero: wearer } = player.treasure(kind, serial_id);
  const worn = player.hero(hero_id)[treasureSlot[kind]];
  // A treasure is not pulled off another hero; it has to be taken off there first. Putting it on
  // its present wearer again passes and changes nothing.
  if (wearer !== 0 && wearer !== hero_id) refuse(eEC_MagicEquip_WornByOther);
  // Frees the treasure that is being replaced, which would otherwise still name this hero as its
  // wearer.
  if (worn !== 0 && worn !== serial_id) player.changeTreasure(kind, worn, { hero: 0 });
  player.changeTreasure(kind, serial_id, { hero: hero_id });
  player.changeHero(hero_id, { [treasureSlot[kind]]: serial_id });
  return { serial_id, hero_id };
}

function takeOff(player: Player, kind: TreasureKind, { hero_id = 0 }: Request) {
  // The slot tells which treasure to free, so it must be read before the next line clears it.
  player.changeTreasure(kind, player.hero(hero_id)[treasureSlot[kind]], { hero: 0 });
  player.changeHero(hero_id, { [treasureSlot[kind]]: 0 });
  return { hero_id };
}

/** Makes the handler of one kind, which refuses everything below that kind's player level. */
const handler =
  <Reply>(kind: TreasureKind, handle: (player: Player, kind: TreasureKind, request: Request) => Reply) =>
  (player: Player, request: Request): Reply => {
    // Runs before the request is looked at, so below the opening level even a wrong serial id gets
    // eEC_LessLevel. A player exactly at that level passes.
    if (player.lv < treasureOpenLv(player.tables, kind)) refuse(eEC_LessLevel);
    return handle(player, kind, request);
  };

export const treasure: Feature = {
  upgrades: { 'simulated players wear talismans and pets': { world: forSimulatedPlayers(3, giveTreasures) } },

  signIn(player) {
    const { talismans, pets } = player.record;
    player.send('s2c_magic_equip_data_notify', { data: [...talismans.values()].map(treasureData) });
    player.send('s2c_pet_data_notify', { data: [...pets.values()].map(treasureData) });
  },

  requests: {
    c2s_magic_equip_advance_lev_request: handler('talismans', raiseLevel),
    c2s_magic_equip_advance_star_request: handler('talismans', raiseStep),
    c2s_magic_equip_put_on_request: handler('talismans', putOn),
    c2s_magic_equip_take_off_request: handler('talismans', takeOff),
    c2s_pet_advance_lev_request: handler('pets', raiseLevel),
    c2s_pet_advance_star_request: handler('pets', raiseStep),
    c2s_pet_put_on_request: handler('pets', putOn),
    c2s_pet_take_off_request: handler('pets', takeOff),
  },
};
