// The tables of skills, buffs and effect timings. The server simulates fights with them and the client plays them back.
import { keyed, map, number, type RowOf, ref, rows, text, values, within } from './form.ts';

/** What an effect does to its targets, and what its `effect_value` then means. */
export const EffectType = {
  /** Deals damage; the value is in ten-thousandths of the caster's attack. */
  Damage: 1,
  /** Applies a buff; the value is the buff's id. */
  Buff: 2,
  /** Heals; the value is in ten-thousandths of the caster's attack. */
  Heal: 3,
  /** Gives anger, or takes it from enemies; the value is in points. */
  Anger: 4,
} as const;

export const Camp = { Own: 0, Enemy: 1 } as const;

/** Whom an effect aims at, within its camp. */
export const Aim = {
  /** The nearest target, with the front line before the back line. */
  Front: 1,
  /** The whole front line, or the back line if the front is empty. */
  FrontLine: 2,
  /** The whole back line, or the front line if the back is empty. */
  BackLine: 3,
  All: 4,
  /** The target with the smallest share of its life left. */
  Weakest: 5,
  Self: 6,
  /** `aims_extra` different targets, chosen at random. */
  Random: 7,
} as const;

/** The event that triggers a passive skill's effect. */
export const Trigger = {
  None: 0,
  FightStart: 1,
  /** The carrier was hurt. */
  Hurt: 2,
  /** The carrier killed somebody. */
  Kill: 3,
  /** After each of the carrier's own attacks. */
  Attack: 4,
} as const;

const effectForm = {
  id: number('id'),
  /** The animation of the blow or the missile. */
  effectid: ref('effect', 'effectid'),
  /** The animation on each target. */
  hitid: ref('effect', 'hitid'),
  /** How the caster moves: 0 stays, 1 to the middle, 2 before the target, 3 before the target's line. */
  jump: number('jump', 0),
  /** Where the animation starts: 0 on the target, 1 on the caster, 2 on the target's line, 3 other side, 4 own side. */
  starting: number('starting', 0),
  effect_delay: number('effect_delay', 0),
  /** The colour of the damage numbers: 1 red, 2 green, 3 purple. */
  color: number('color', 1),
  effect_type: number('effect_type'),
  effect_value: number('effect_value'),
  camp: number('camp'),
  aims: number('aims'),
  aims_extra: number('aims_extra', 0),
  /** The chance that the effect applies, in ten-thousandths. */
  success_rate: number('success_rate', 10000),
  passive_cond_type: number('passive_cond_type', Trigger.None),
};

const skillForm = {
  id: number('id'),
  name: text('name'),
  is_normalattack: number('is_normalattack', 0),
  /** The skill's kind: 1 active, 2 passive. */
  type: number('type'),
  description: text('description'),
  /** The picture of the skill's name that is shown when it is cast. */
  icon: text('icon'),
  prepare_effect: ref('effect', 'prepare_effect'),
  effects: rows('effect', effectForm),
};

export const skillTable = {
  /** By position, the anger with which a fighter starts or comes back. */
  angerDic: within('anger', map('anger_pos', number('pos'), number('anger_pos'), 'unbroken')),
  skills: keyed('skill', 'id', skillForm),
};

/** What a buff does; `effect` is the amount, in ten-thousandths unless told otherwise. */
export const BuffKind = {
  Attack: 101,
  Defence: 102,
  Critical: 103,
  Dodge: 104,
  /** The carrier takes less damage. */
  Guard: 105,
  /** Heals the carrier each turn by a share of the caster's attack. */
  Regeneration: 106,
  /** Absorbs damage up to a share of the caster's attack. */
  Shield: 107,
  /** Part of the damage goes back to the attacker. */
  Thorns: 108,
  /** Part of the damage done heals the carrier. */
  LifeSteal: 109,
  /** The carrier cannot be targeted while its allies are alive. */
  Stealth: 110,
  /** Gives the carrier `effect` points of anger each turn. */
  Anger: 111,
  /** The carrier is immune to debuffs. */
  Immunity: 112,
  /** The carrier sleeps, takes no damage, and heals a share of its full life each turn. */
  Cocoon: 113,
  /** The carrier revives once, with a share of its full life. */
  Revival: 114,
  /** Damages the carrier each turn by a share of the caster's attack. */
  Poison: 201,
  /** The carrier skips its turn. */
  Stun: 202,
  /** The carrier skips its turns until it is hurt. */
  Sleep: 203,
  /** The carrier's attacks have a chance to miss. */
  Blind: 204,
  /** The carrier cannot be healed. */
  NoHealing: 205,
  /** The carrier can use only normal attacks. */
  Silence: 206,
  /** The carrier takes more damage. */
  Marked: 207,
} as const;

const buffForm = {
  id: number('id'),
  /** The buff's class: 0 beneficial, 1 harmful, 2 permanent for the fight. */
  type: number('type'),
  typeId: number('type_id'),
  buffEffect: ref('effect', 'buff_effect'),
  /** Where on the carrier the buff's animation is drawn. */
  pos: number('pos', 0),
  color: number('color', 1),
  effect: number('effect', 0),
  /** The duration in the carrier's turns; -1 lasts to the end of the fight. */
  time: number('time'),
  /** How often the buff can stack on one fighter. */
  overlay: number('overlay', 1),
};

export const buffTable = { buffTemplateDic: keyed('buff', 'id', buffForm) };

const effectTimeForm = {
  effectId: number('effect_id'),
  /** Where on a fighter the effect is drawn; 0 is its centre. */
  effectPos: number('effect_type', 0),
  /** The duration of one animation frame, in ms. */
  interval: number('interval_time', 100),
  hitTimeDetal: number('hit_time', 0),
  soundId: text('sound_id'),
};

export const effectTimesTable = { effectTplDic: keyed('effect_times', 'effectId', effectTimeForm) };

export const shoutTable = {
  /** The chance that a cast comes with a shout, in ten-thousandths. */
  shoutProbability: number('shout_probability'),
  heroNumber: number('hero_number'),
  /** The buffs that keep their carrier quiet. */
  avoidSkill: values('avoid_skill', ref('buff', 'buff_id')),
  continueTime: within('time', number('continue_time')),
  intervalTime: within('time', number('interval_time')),
  content: map('hero_shout', ref('hero', 'hero_id'), values('descriptions', text('description'))),
};

export type SkillInfo = RowOf<typeof skillForm>;
export type SkillEffectInfo = RowOf<typeof effectForm>;
export type BuffTemplateInfo = RowOf<typeof buffForm>;
export type EffectTimeInfo = RowOf<typeof effectTimeForm>;
