// Everybody on the battlefield, the dice, and whom an effect aims at.
import { Aim, BuffKind, Camp, type SkillEffectInfo } from '../../../../common/tables/battle.ts';
import type { Tables } from '../../../../common/tables.ts';
import type { Dice } from '../../../core/dice.ts';
import { type Fighter, WHOLE } from './fighter.ts';

export interface Field {
  readonly tables: Tables;
  readonly dice: Dice;
  /** All who take part, living and fallen, in the order of their turns. */
  readonly fighters: readonly Fighter[];
}

/** Rolls for a chance in ten-thousandths. */
export const happens = ({ dice }: Field, chance: number): boolean =>
  chance >= WHOLE || (chance > 0 && dice.number(1, WHOLE) <= chance);

export const hasSurvivor = ({ fighters }: Field, isAttacker: boolean): boolean =>
  fighters.some(fighter => fighter.isAttacker === isAttacker && fighter.isAlive);

export const isDecided = (field: Field): boolean => !hasSurvivor(field, true) || !hasSurvivor(field, false);

const LINE_LENGTH = 3;
const isInFront = ({ combatant }: Fighter) => combatant.site <= LINE_LENGTH;
const laneOf = ({ combatant }: Fighter) => (combatant.site - 1) % LINE_LENGTH;

/** Those who pass the test, or all when nobody does. */
function preferring(fighters: Fighter[], test: (fighter: Fighter) => boolean): Fighter[] {
  const passed = fighters.filter(test);
  return passed.length > 0 ? passed : fighters;
}

/** The one with the lowest measure; the dice settles a tie. */
function lowest(fighters: Fighter[], dice: Dice, measure: (fighter: Fighter) => number): Fighter[] {
  const least = Math.min(...fighters.map(measure));
  return [dice.pick(fighters.filter(fighter => measure(fighter) === least))];
}

type Chooser = (candidates: Fighter[], aiming: { caster: Fighter; dice: Dice; count: number }) => Fighter[];

const choosers: Readonly<Record<number, Chooser>> = {
  [Aim.Front]: (candidates, { caster, dice }) =>
    lowest(preferring(candidates, isInFront), dice, fighter => Math.abs(laneOf(fighter) - laneOf(caster))),
  [Aim.FrontLine]: candidates => preferring(candidates, isInFront),
  [Aim.BackLine]: candidates => preferring(candidates, fighter => !isInFront(fighter)),
  [Aim.All]: candidates => candidates,
  [Aim.Weakest]: (candidates, { dice }) => lowest(candidates, dice, ({ hp, maxHp }) => hp / maxHp),
  [Aim.Self]: (candidates, { caster }) => candidates.filter(fighter => fighter === caster),
  [Aim.Random]: (candidates, { dice, count }) => dice.several(candidates, count),
};

/** The living targets of an effect. Stealth hides from an enemy who takes aim, but not from what strikes everybody. */
export function targetsOf({ fighters, dice }: Field, caster: Fighter, effect: SkillEffectInfo): Fighter[] {
  const isHostile = effect.camp === Camp.Enemy;
  const camp = fighters.filter(fighter => fighter.isAlive && (fighter.isAttacker !== caster.isAttacker) === isHostile);
  if (camp.length === 0) return camp;
  const canHide = isHostile && effect.aims !== Aim.All;
  const candidates = canHide ? preferring(camp, fighter => !fighter.has(BuffKind.Stealth)) : camp;
  return choosers[effect.aims]!(candidates, { caster, dice, count: effect.aims_extra });
}
