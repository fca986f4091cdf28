// The upgrades that a hero can make right now, for red dots. Only deployed heroes have any.
import type { Tables } from '../tables.ts';
import { heroEquips, refuseEquipLevel, refuseEquipStep } from './equipment.ts';
import { betterEquips, betterTreasure, type TreasureKind, treasureSlot } from './equipment-best.ts';
import { isDeployed } from './formation.ts';
import { refuseBreak, refuseLevel, refuseStar } from './hero-growth.ts';
import type { HeroState, PlayerState } from './player.ts';
import { refuseTreasureLevel, refuseTreasureStep } from './treasure.ts';

export interface HeroHints {
  readonly level: boolean;
  readonly star: boolean;
  readonly break: boolean;
  /** A better piece of gear is available. */
  readonly wear: boolean;
  /** A worn piece of equipment can be levelled up. */
  readonly strengthen: boolean;
  /** A worn piece of equipment can be levelled up or stepped up. */
  readonly forge: boolean;
  /** The worn talisman can be upgraded. */
  readonly talisman: boolean;
  /** The worn pet can be upgraded, or the hero has none and one is available. */
  readonly pet: boolean;
}

const nothing: HeroHints = {
  level: false,
  star: false,
  break: false,
  wear: false,
  strengthen: false,
  forge: false,
  talisman: false,
  pet: false,
};

export function heroHints(tables: Tables, player: PlayerState, hero: HeroState): HeroHints {
  if (!isDeployed(player, hero.id)) return nothing;
  const worn = heroEquips(player, hero.id);
  const strengthen = worn.some(equip => !refuseEquipLevel(tables, player, equip));
  const talisman = betterTreasure(tables, player, 'talismans', hero);
  const pet = betterTreasure(tables, player, 'pets', hero);
  return {
    level: !refuseLevel(tables, player, hero),
    star: !refuseStar(tables, player, hero),
    break: !refuseBreak(tables, player, hero),
    wear: !!talisman || !!pet || betterEquips(tables, player, hero.id).length > 0,
    strengthen,
    forge: strengthen || worn.some(equip => !refuseEquipStep(tables, player, equip)),
    talisman: canWornRise(tables, player, 'talismans', hero),
    pet: canWornRise(tables, player, 'pets', hero) || (!player.pets.has(hero.petID) && !!pet),
  };
}

export const canGrow = ({ level, star, break: isBreak }: HeroHints): boolean => level || star || isBreak;
export const hasHint = (hints: HeroHints): boolean => Object.values(hints).some(Boolean);

function canWornRise(tables: Tables, player: PlayerState, kind: TreasureKind, hero: HeroState): boolean {
  const worn = player[kind].get(hero[treasureSlot[kind]]);
  return !!worn && !(refuseTreasureLevel(tables, player, worn) && refuseTreasureStep(tables, player, worn));
}
