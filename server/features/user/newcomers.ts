// The hero, equipment and items that a new player starts with.
import { SystemID } from '../../../common/ids.ts';
import { BattleArrayType } from '../../../common/rules/player.ts';
import type { Feature } from '../../core/feature.ts';

/** 纸箱骑士: everyone's first cat. */
const FIRST_HERO = 901001;

const ADVENTURE_CARD = 601010;
const RUSTY_NAIL = 610002;
const WEAPON_BLUEPRINT = 610024;

const belongings = [
  { id: SystemID.VITALITY, amount: 300 },
  { id: SystemID.GOLD, amount: 5000 },
  { id: SystemID.FOOD, amount: 2000 },
  { id: ADVENTURE_CARD, amount: 20 },
  // Weapon, clothes, helmet and ring for a warrior.
  ...[500001, 510001, 520001, 530001].map(id => ({ id, amount: 1 })),
  // The cost of a weapon's first step-up, which the tutorial shows at the level that opens step-ups.
  { id: RUSTY_NAIL, amount: 50 },
  { id: WEAPON_BLUEPRINT, amount: 5 },
  { id: FIRST_HERO, amount: 1 },
];

/** The first rescued hero, an archer, brings these along, so that the tutorial can dress him too. */
export const FIRST_RESCUE_GEAR = [501001, 511001, 521001, 531001].map(id => ({ id, amount: 1 }));

export const newcomers: Feature = {
  join(player) {
    player.give(belongings);
    player.record.formations.set(BattleArrayType.Default, new Map([[1, FIRST_HERO]]));
  },
};
