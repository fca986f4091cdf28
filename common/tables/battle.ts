// Skills, buffs and the timing of their pictures. The client shows a fight with them, the server decides it.
import { keyed, map, number, type RowOf, ref, rows, text, values, within } from './form.ts';

/** What an effect does to its targets, and what its `effect_value` then means. */
export const EffectType = {
  /** Hurts: ten-thousandths of the caster's attack. */
  Damage: 1,
  /** Lays a buff: its id. */
  Buff: 2,
  /** Heals: ten-thousandths of the caster's attack. */
  Heal: 3,
  /** Gives anger, or takes it from enemies: points. */
  Anger: 4,
} as const;

export const Camp = { Own: 0, Enemy: 1 } as const;

/** Whom an effect aims at, within its camp. */
export const Aim = {
  /** The nearest in front, the front line before the back line. */
  Front: 1,
  /** The front line; the back line when nobody stands before it. */
  FrontLine: 2,
  /** The back line; the front line when nobody stands behind it. */
  BackLine: 3,
  All: 4,
  /** The one with the smallest share of its life left. */
  Weakest: 5,
  Self: 6,
  /** As many different ones as `aims_extra` says. */
  Random: 7,
} as const;

/** When a passive skill's effect comes about. */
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
  /** Of the damage numbers: 1 red, 2 green, 3 purple. */
  color: number('color', 1),
  effect_type: number('effect_type'),
  effect_value: number('effect_value'),
  camp: number('camp'),
  aims: number('aims'),
  aims_extra: number('aims_extra', 0),
  /** In ten-thousandths. */
  success_rate: number('success_rate', 10000),
  passive_cond_type: number('passive_cond_type', Trigger.None),
};

const skillForm = {
  id: number('id'),
  name: text('name'),
  is_normalattack: number('is_normalattack', 0),
  /** 1 active, 2 passive. */
  type: number('type'),
  description: text('description'),
  /** The picture of its name that flies up on the battlefield. */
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
  /** Less damage taken. */
  Guard: 105,
  /** Heals each turn, of the caster's attack. */
  Regeneration: 106,
  /** Takes damage first, of the caster's attack. */
  Shield: 107,
  /** Part of the damage goes back to the attacker. */
  Thorns: 108,
  /** Part of the damage done heals the carrier. */
  LifeSteal: 109,
  /** Cannot be aimed at while others stand. */
  Stealth: 110,
  /** Points of anger each turn. */
  Anger: 111,
  /** Debuffs do not stick. */
  Immunity: 112,
  /** Sleeps unhurt and heals, of its full life each turn. */
  Cocoon: 113,
  /** Comes back once, with this part of its full life. */
  Revival: 114,
  /** Hurts each turn, of the caster's attack. */
  Poison: 201,
  /** Misses its turn. */
  Stun: 202,
  /** Misses its turns until it is hurt. */
  Sleep: 203,
  /** The chance to miss. */
  Blind: 204,
  /** Cannot be healed. */
  NoHealing: 205,
  /** Only normal attacks. */
  Silence: 206,
  /** More damage taken. */
  Marked: 207,
} as const;

const buffForm = {
  id: number('id'),
  /** 0 good, 1 bad, 2 for the whole fight and not to be removed. */
  type: number('type'),
  typeId: number('type_id'),
  buffEffect: ref('effect', 'buff_effect'),
  /** Where on the carrier its picture stands. */
  pos: number('pos', 0),
  color: number('color', 1),
  effect: number('effect', 0),
  /** Turns of the carrier; -1 to the end. */
  time: number('time'),
  /** How many of it can lie on one fighter. */
  overlay: number('overlay', 1),
};

export const buffTable = { buffTemplateDic: keyed('buff', 'id', buffForm) };

const effectTimeForm = {
  effectId: number('effect_id'),
  /** Where on a fighter it is drawn; 0 its centre. */
  effectPos: number('effect_type', 0),
  /** Milliseconds a frame. */
  interval: number('interval_time', 100),
  hitTimeDetal: number('hit_time', 0),
  soundId: text('sound_id'),
};

export const effectTimesTable = { effectTplDic: keyed('effect_times', 'effectId', effectTimeForm) };

export const shoutTable = {
  /** In ten-thousandths, for each cast. */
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
