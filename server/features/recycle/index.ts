// Recycling: souls and gear are resolved into materials; heroes, talismans and pets are reborn.
import { RecycleType } from '../../../common/enums/recycle.ts';
import { getSystemType } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { treasureOpenLv } from '../../../common/rules/equipment-best.ts';
import { recyclables, recycleFee, recycleLimit, recycleReturns } from '../../../common/rules/recycle.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player, TreasureKind } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';

const { eEC_InvalidParam, eEC_LessLevel } = MSG_ERROR_CODE;

/** Checks the named things, calls `consume` to use them up, takes the fee, and gives and answers the returns. */
function recycleThings(player: Player, type: RecycleType, named: readonly ItemInfo[], consume: () => void): ItemInfo[] {
  const isDistinct = new Set(named.map(({ id }) => id)).size === named.length;
  if (named.length === 0 || named.length > recycleLimit(type) || !isDistinct) refuse(eEC_InvalidParam);
  const candidates = recyclables(player.tables, player.record, type);
  // Consume before the general check below: gear that is worn or not owned is refused there with a code of its own.
  consume();
  const things = named.map(({ id, amount }) => {
    const thing = candidates.find(candidate => candidate.id === id);
    return thing && amount > 0 ? { ...thing, amount } : refuse(eEC_InvalidParam);
  });
  const returns = recycleReturns(things);
  player.take(recycleFee(things)).checkRoom(returns).give(returns);
  return returns;
}

const oneOfEach = (ids: readonly number[]) => ids.map(id => ({ id, amount: 1 }));

const treasureHandler =
  (kind: TreasureKind, type: RecycleType) =>
  (player: Player, { serial_id: ids }: { serial_id: readonly number[] }) => {
    if (player.lv < treasureOpenLv(player.tables, kind)) refuse(eEC_LessLevel);
    return { ret_item: recycleThings(player, type, oneOfEach(ids), () => player.removeGear(kind, ids)) };
  };

export const recycle: Feature = {
  requests: {
    c2s_hero_reset_request(player, { id = 0 }) {
      const reset = () => player.changeHero(id, { lv: 1, star: 1, breakStep: 0 });
      recycleThings(player, RecycleType.HeroReborn, oneOfEach([id]), reset);
      return { id };
    },

    c2s_hero_soul_resolve_req(player, { item }) {
      const souls = item.map(({ id = 0, amount = 0 }) => ({ id, amount }));
      if (souls.some(({ id }) => getSystemType(id) !== 'HERO_PIECE')) refuse(eEC_InvalidParam);
      return { item, reward: recycleThings(player, RecycleType.HeroPieceResolve, souls, () => player.take(souls)) };
    },

    c2s_equip_resolve_req(player, { equip_id }) {
      const remove = () => player.removeGear('equips', equip_id);
      const items = recycleThings(player, RecycleType.EquipResolve, oneOfEach(equip_id), remove);
      player.send('s2c_equip_resolve_items', { items });
      return { equip_id };
    },

    c2s_magic_equip_decompose_request: treasureHandler('talismans', RecycleType.MagicEquipResolve),
    c2s_magic_equip_reset_request: treasureHandler('talismans', RecycleType.MagicEquipReborn),
    c2s_pet_decompose_request: treasureHandler('pets', RecycleType.PetResolve),
    c2s_pet_reset_request: treasureHandler('pets', RecycleType.PetReborn),
  },
};
