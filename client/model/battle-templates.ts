// What the ids of a battle record mean for its playback. An id without a row is no error: it shows nothing.
import type { BuffTemplateInfo, SkillEffectInfo, SkillInfo } from '../../common/tables/battle.ts';
import { GameData } from '../app/GameData.ts';
import { type BattleActionDamageInfo, isOffense, SIDE_SIZE } from './BattleInfo.ts';

const DEFAULT_INTERVAL_MS = 100;

/** The colour of a damage number. */
export const DamageColor = { Hurt: 1, Heal: 2, Poison: 3 } as const;

export const getSkillInfo = (id: number | undefined): SkillInfo | undefined =>
  GameData.tables.skill.skills.get(id ?? 0);

export const getEffectByID = (skillID: number, effectID: number): SkillEffectInfo | undefined =>
  getSkillInfo(skillID)?.effects.find(effect => effect.id === effectID);

export const getBuffTemplate = (id: number): BuffTemplateInfo | undefined =>
  GameData.tables.buff.buffTemplateDic.get(id);

/** The anger with which a fighter comes back to life. The table lists the left side; the right side mirrors it. */
export const getAnger = (pos: number): number =>
  GameData.tables.skill.angerDic.get(isOffense(pos) ? pos : pos - SIDE_SIZE) ?? 0;

const getEffectTpl = (animationID: number) => GameData.tables.effect_times.effectTplDic.get(animationID);

/** The milliseconds that each frame of an animation lasts at speed 1. */
export const getInterval = (animationID: number): number => getEffectTpl(animationID)?.interval || DEFAULT_INTERVAL_MS;

/** The `BattleFieldHeroEffectPos` at which an animation is drawn. */
export const getPos = (animationID: number): number => getEffectTpl(animationID)?.effectPos ?? 0;

/** The milliseconds that an animation takes off the cast segment. May be negative. */
export const getHitTimeDetal = (animationID: number): number => getEffectTpl(animationID)?.hitTimeDetal ?? 0;

/** The path of the sound that starts with an animation, or "" for none. */
export function getEffectSound(animationID: number): string {
  const name = getEffectTpl(animationID)?.soundId;
  return name ? `res/sound/mp3/${name}.mp3` : '';
}

export const isSilentBuff = (buffID: number): boolean => GameData.tables.shout.avoidSkill.includes(buffID);

/** The talisman whose step talents hold the skill, or 0. */
export function getTalismanTplBySkill(skillID: number): number {
  for (const { id, talents } of GameData.tables.magic_equip.stepExtraAttribute.values()) {
    for (const talent of talents.values()) if (talent.skillID === skillID) return id;
  }
  return 0;
}

export function dmgColor({ isCure, skillId, effectId }: BattleActionDamageInfo): number {
  if (isCure) return DamageColor.Heal;
  if (getSkillInfo(skillId)) return getEffectByID(skillId, effectId)?.color ?? DamageColor.Hurt;
  const buff = getBuffTemplate(skillId);
  return (buff?.buffEffect && buff.color) || DamageColor.Hurt;
}
