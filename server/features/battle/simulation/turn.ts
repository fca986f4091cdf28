// One fighter's turn, in the order of the playback: its buffs tick (the pre-action); it casts a skill or attacks; the
// fallen who may get up do so; passives that strike follow as extra casts; its buffs grow a turn older.
// Passives that do not strike land within the action that sets them off, so they cost no time on the screen.
import { castType } from '../../../../common/enums/battle.ts';
import type { battle_hero_round } from '../../../../common/messages.ts';
import { BuffKind, EffectType, type SkillInfo, Trigger } from '../../../../common/tables/battle.ts';
import { Action, causedBy } from './action.ts';
import { applySkill } from './effects.ts';
import { type Field, happens, isDecided } from './field.ts';
import { type Buff, type Fighter, WHOLE } from './fighter.ts';

const ANGER_PER_ATTACK = 10;
const ANGER_PER_HIT = 10;

/** A passive that has been set off. */
interface Reaction {
  readonly owner: Fighter;
  readonly skill: SkillInfo;
}

const EXTRA_CASTS: Readonly<Record<number, number>> = {
  [Trigger.Kill]: castType.Pursue,
  [Trigger.Attack]: castType.Continuity,
  [Trigger.Hurt]: castType.Respond,
};

const triggerOf = (skill: SkillInfo) => skill.effects[0]!.passive_cond_type;
const strikes = (skill: SkillInfo) => skill.effects[0]!.effect_type === EffectType.Damage;
const reactions = (owner: Fighter, trigger: number): Reaction[] =>
  owner.passives.filter(skill => triggerOf(skill) === trigger).map(skill => ({ owner, skill }));

const shareOfLife = (carrier: Fighter, buff: Buff) => Math.max(1, (carrier.maxHp * buff.template.effect) / WHOLE);

/** What a buff does at the start of its carrier's turn. */
const ticks: Readonly<Record<number, (action: Action, carrier: Fighter, buff: Buff) => void>> = {
  [BuffKind.Poison]: (action, carrier, buff) => action.hurt(causedBy(buff), carrier, buff.points * buff.stacks),
  [BuffKind.Regeneration]: (action, carrier, buff) => action.heal(causedBy(buff), carrier, buff.points * buff.stacks),
  [BuffKind.Cocoon]: (action, carrier, buff) => action.heal(causedBy(buff), carrier, shareOfLife(carrier, buff)),
  [BuffKind.Anger]: (action, carrier, buff) => action.changeAnger(causedBy(buff), carrier, buff.template.effect),
};

/** All opening passives of both sides, as one action without a cast. Nothing when there are none. */
export function playOpening(field: Field): battle_hero_round | undefined {
  const action = new Action();
  for (const fighter of field.fighters) {
    for (const { skill } of reactions(fighter, Trigger.FightStart)) applySkill(field, action, fighter, skill);
  }
  return action.isEmpty ? undefined : { pre_action: [], action: [action.record] };
}

/** Nothing when the turn has nothing to show, as when the fighter sleeps on. */
export function playTurn(field: Field, fighter: Fighter): battle_hero_round | undefined {
  const ticking = new Action();
  for (const buff of fighter.buffs) {
    buff.isFresh = false;
    if (fighter.isAlive) ticks[buff.template.typeId]?.(ticking, fighter, buff);
  }
  const actions: Action[] = [];
  if (fighter.canAct) act(field, actions, fighter);
  else reviveFallen(field, actions);

  if (actions.length === 0) actions.push(new Action());
  for (const buff of fighter.buffs) {
    if (!buff.isFresh && --buff.turnsLeft === 0) actions.at(-1)!.endBuff(fighter, buff);
  }
  const turn = { pre_action: recordsOf([ticking]), action: recordsOf(actions) };
  return turn.pre_action.length + turn.action.length > 0 ? turn : undefined;
}

const recordsOf = (actions: Action[]) => actions.filter(({ isEmpty }) => !isEmpty).map(({ record }) => record);

function act(field: Field, actions: Action[], fighter: Fighter): void {
  const skill = fighter.takeActiveSkill() ?? fighter.normalAttack;
  for (const reaction of cast(field, actions, fighter, skill, castType.Normal)) {
    const { owner, skill: passive } = reaction;
    if (!owner.canAct || isDecided(field) || !happens(field, passive.effects[0]!.success_rate)) continue;
    // The strikes that an extra cast would set off in turn are dropped.
    cast(field, actions, owner, passive, EXTRA_CASTS[triggerOf(passive)]!);
  }
}

/** Plays one cast with all that follows at once. Returns the striking passives that it has set off. */
function cast(field: Field, actions: Action[], caster: Fighter, skill: SkillInfo, extra: number): Reaction[] {
  const isExtra = extra !== castType.Normal;
  const action = new Action();
  actions.push(action);
  const cur_anger = caster.anger;
  const { aimedAt, hurt } = applySkill(field, action, caster, skill, isExtra);
  action.record.cast = {
    src_pos: caster.pos,
    // A passive has no motion of its own: it is shown as a normal attack, with its own hits and its talisman.
    skill_id: isExtra ? caster.normalAttack.id : skill.id,
    dst_pos: aimedAt.map(({ pos }) => pos),
    cur_anger,
    extra,
    extra_skill_id: isExtra ? skill.id : 0,
  };

  const cause = { source: caster, skillID: skill.id, effectID: 0 };
  if (skill === caster.normalAttack && caster.isAlive) action.changeAnger(cause, caster, ANGER_PER_ATTACK);
  const setOff = isExtra ? [] : reactions(caster, Trigger.Attack);
  for (const target of hurt) {
    if (target.isAlive) action.changeAnger(cause, target, ANGER_PER_HIT);
    setOff.push(...(target.isAlive ? reactions(target, Trigger.Hurt) : reactions(caster, Trigger.Kill)));
  }
  for (const { owner, skill: passive } of setOff) {
    if (owner.isAlive && !strikes(passive)) applySkill(field, action, owner, passive);
  }
  reviveFallen(field, actions);
  return setOff.filter(reaction => strikes(reaction.skill));
}

/** A revival is an action of its own, so that the player sees the fall first. */
function reviveFallen({ fighters }: Field, actions: Action[]): void {
  const fallen = fighters.filter(({ revival }) => revival);
  if (fallen.length === 0) return;
  const action = new Action();
  actions.push(action);
  for (const fighter of fallen) {
    const revival = fighter.revival!;
    fighter.revival = undefined;
    action.heal(causedBy(revival), fighter, shareOfLife(fighter, revival));
    action.changeAnger(causedBy(revival), fighter, fighter.siteAnger - fighter.anger);
  }
}
