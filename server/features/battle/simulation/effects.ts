// What the effects of a skill do to their targets.
import { HitType } from '../../../../common/enums/battle.ts';
import { BuffKind, EffectType, type SkillEffectInfo, type SkillInfo } from '../../../../common/tables/battle.ts';
import { type Action, type Cause, causedBy } from './action.ts';
import { type Field, happens, targetsOf } from './field.ts';
import { type Fighter, WHOLE } from './fighter.ts';

/** The factor on all damage, healing and shields. It makes an even fight of five against five last 5 to 9 rounds. */
const PACE = 3;
const CRITICAL_FACTOR = 1.5;
/** A blow is up to this much weaker or stronger, so that the numbers on the screen vary. */
const SPREAD_PERCENT = 5;

/** The hit points that so many ten-thousandths of a fighter's attack are worth. */
const strength = (fighter: Fighter, share: number) => (fighter.attack * share * PACE) / WHOLE;

/** The fighters that one use of a skill has affected. */
export interface Impact {
  /** The targets of its first effect, at which the playback aims the cast. */
  aimedAt: readonly Fighter[];
  /** Those who lost hit points to it. */
  readonly hurt: Set<Fighter>;
  /** Those who dodged, and so escape its further effects too. */
  readonly dodged: Set<Fighter>;
}

interface Application {
  readonly field: Field;
  readonly action: Action;
  readonly impact: Impact;
  readonly cause: Cause;
  /** The effect's `effect_value`. */
  readonly value: number;
}

function strike({ field, action, impact, cause, value }: Application, target: Fighter): void {
  const { source } = cause;
  const dodgeChance = target.canAct ? target.template.dodge + target.bonus(BuffKind.Dodge) : 0;
  if (happens(field, source.bonus(BuffKind.Blind)) || happens(field, dodgeChance)) {
    impact.dodged.add(target);
    action.dodge(cause, target);
    return;
  }
  const isCritical = happens(field, source.template.crit + source.bonus(BuffKind.Critical));
  const spread = 1 + field.dice.number(-SPREAD_PERCENT, SPREAD_PERCENT) / 100;
  // Defence counts relative to the attack, so that a fight runs alike at every level.
  const pierced = source.attack / (source.attack + target.defence) || 0;
  const damage = strength(source, value) * pierced * spread * (isCritical ? CRITICAL_FACTOR : 1);
  // Read before the blow, because a fighter who falls loses its buffs.
  const thorns = target.buffsOf(BuffKind.Thorns);
  const lost = action.hurt(cause, target, damage, isCritical ? HitType.CRITICAL : HitType.NORMAL);
  if (lost === 0) return;
  impact.hurt.add(target);
  for (const buff of source.buffsOf(BuffKind.LifeSteal)) {
    action.heal(causedBy(buff), source, (lost * buff.template.effect) / WHOLE);
  }
  for (const buff of thorns) {
    if (source.isAlive) action.hurt(causedBy(buff), source, (lost * buff.template.effect) / WHOLE);
  }
}

const appliers: Readonly<Record<number, (application: Application, target: Fighter) => void>> = {
  [EffectType.Damage]: strike,
  [EffectType.Heal]: ({ action, cause, value }, target) => action.heal(cause, target, strength(cause.source, value)),
  [EffectType.Anger]: ({ action, cause, value }, target) => action.changeAnger(cause, target, value),
  [EffectType.Buff]({ field, action, cause, value }, target) {
    const template = field.tables.buff.buffTemplateDic.get(value)!;
    action.layBuff(cause, target, template, Math.round(strength(cause.source, template.effect)));
  },
};

const aimAlike = (one: SkillEffectInfo, other: SkillEffectInfo | undefined) =>
  one.camp === other?.camp && one.aims === other.aims && one.aims_extra === other.aims_extra;

/**
 * Applies the effects of a skill in order. An effect that aims like the one before it keeps that one's targets
 * ("hurts the weakest and poisons it"). The chance of an effect is rolled for each target, unless `isCertain`.
 */
export function applySkill(field: Field, action: Action, caster: Fighter, skill: SkillInfo, isCertain = false): Impact {
  const impact: Impact = { aimedAt: [], hurt: new Set(), dodged: new Set() };
  let targets: Fighter[] = [];
  skill.effects.forEach((effect, index) => {
    if (!aimAlike(effect, skill.effects[index - 1])) targets = targetsOf(field, caster, effect);
    if (index === 0) impact.aimedAt = targets;
    const cause = { source: caster, skillID: skill.id, effectID: effect.id };
    const application = { field, action, impact, cause, value: effect.effect_value };
    for (const target of targets) {
      const isReached = target.isAlive && !impact.dodged.has(target);
      if (isReached && (isCertain || happens(field, effect.success_rate))) {
        appliers[effect.effect_type]!(application, target);
      }
    }
  });
  return impact;
}
