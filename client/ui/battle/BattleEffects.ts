// All the effects of one fight, in three lists: those on battle time, those on real time, and the pictures of lasting buffs.
import { BattleFieldHeroEffectPos as Anchor } from '../../../common/enums/battle.ts';
import type { BuffTemplateInfo } from '../../../common/tables/battle.ts';
import { GameData } from '../../app/GameData.ts';
import type { Point } from '../../engine/core/geometry.ts';
import { type BattleActionDamageInfo, isOffense } from '../../model/BattleInfo.ts';
import { getBuffTemplate, getEffectSound, getInterval, getPos, isSilentBuff } from '../../model/battle-templates.ts';
import { getSkillEffect } from '../res/paths.ts';
import { PoolManager } from '../widgets/PoolManager.ts';
import { type AnimationOptions, BattleAttackEffect, BattleBuffEffect, FOREVER } from './animation-effects.ts';
import { EffectList } from './BattleEffect.ts';
import type { BattleHeroView } from './BattleHeroView.ts';
import { missileOf } from './resources.ts';
import { BattleDamageEffect, BattleFlyWordEffect } from './text-effects.ts';

const frameMs = (animationID: number) => getInterval(animationID) / GameData.BattleFieldProxy.battleFrameTimeScale;

export class BattleEffects {
  private readonly parallelGameEffects = new EffectList();
  private readonly unparallelGameEffects = new EffectList();
  private readonly buffEffectViews = new EffectList<BattleBuffEffect>();
  /** The sounds of the running key frame. One that comes five times at once would only be five times as loud. */
  private readonly sounds = new Set<string>();

  update(realMs: number): void {
    this.parallelGameEffects.update(realMs * GameData.BattleFieldProxy.battleFrameTimeScale);
    this.unparallelGameEffects.update(realMs);
  }

  clear(): void {
    for (const list of [this.parallelGameEffects, this.unparallelGameEffects, this.buffEffectViews]) list.end();
  }

  clearBuffs(): void {
    this.buffEffectViews.end();
  }

  addSound(path: string): void {
    this.sounds.add(path);
  }

  playSounds(): void {
    for (const path of this.sounds) GameData.SoundProxy.playSound(path);
    this.sounds.clear();
  }

  windUp(animationID: number, caster: BattleHeroView, isMirrored: boolean): void {
    if (!animationID) return;
    const options = { intervalTime: frameMs(animationID), isMirrored };
    const at = caster.getStagePoint(Anchor.CENTER);
    this.unparallelGameEffects.add(PoolManager.get(BattleAttackEffect).init(getSkillEffect(animationID), at, options));
    this.addSound(getEffectSound(animationID));
  }

  /** Plays an animation once at a point of the stage, without its sound. */
  play(animationID: number, at: Point, options: AnimationOptions): void {
    this.start(animationID, getSkillEffect(animationID), at, options);
  }

  /** Throws the missile of a blow from one point of the stage to another. */
  shoot(animationID: number, from: Point, options: AnimationOptions & { readonly end: Point }): void {
    this.start(animationID, getSkillEffect(missileOf(animationID)), from, options);
  }

  hit(animationID: number, target: BattleHeroView, scale = 1): void {
    this.play(animationID, target.getStagePoint(getPos(animationID)), { scale, isMirrored: isOffense(target.posID) });
    this.addSound(getEffectSound(animationID));
  }

  word(name: string, actor: BattleHeroView): void {
    const effect = PoolManager.get(BattleFlyWordEffect);
    this.unparallelGameEffects.add(effect.init(name, actor.posID, actor.getStagePoint(Anchor.TOP)));
  }

  number(damage: BattleActionDamageInfo, at: Point): void {
    this.unparallelGameEffects.add(PoolManager.get(BattleDamageEffect).init(damage, at));
  }

  /** Shows a buff on its bearer until it is ended, in place of any buff with the same picture. */
  addBuff({ id, buffEffect, pos }: BuffTemplateInfo, bearer: BattleHeroView): void {
    this.endBuffs(bearer, other => getBuffTemplate(other)?.buffEffect === buffEffect);
    const effect = this.attach(buffEffect, bearer, pos, FOREVER);
    // It only loops until it is ended, so this one step is all that it needs.
    effect.update(0);
    this.buffEffectViews.add(Object.assign(effect, { buffID: id, dstPos: bearer.posID }));
  }

  /** Plays once on a fighter who has just been given a buff. */
  buffHit(animationID: number, bearer: BattleHeroView): void {
    this.parallelGameEffects.add(this.attach(animationID, bearer, getPos(animationID), 0));
  }

  /** Ends the pictures of a fighter's buffs: those that pass the test, or all. */
  endBuffs({ posID }: BattleHeroView, test: (buffID: number) => boolean = () => true): void {
    this.buffEffectViews.end(({ dstPos, buffID }) => dstPos === posID && test(buffID));
  }

  isSilenced({ posID }: BattleHeroView): boolean {
    return this.buffEffectViews.some(({ dstPos, buffID }) => dstPos === posID && isSilentBuff(buffID));
  }

  private start(animationID: number, atlas: string, at: Point, options: AnimationOptions): void {
    const timed = { ...options, intervalTime: frameMs(animationID) };
    this.parallelGameEffects.add(PoolManager.get(BattleAttackEffect).init(atlas, at, timed));
  }

  private attach(animationID: number, bearer: BattleHeroView, anchor: number, time: number): BattleBuffEffect {
    const options = { time, intervalTime: frameMs(animationID) };
    const at = bearer.getEffectPoint(anchor);
    return PoolManager.get(BattleBuffEffect).init(bearer, getSkillEffect(animationID), at, options);
  }
}
