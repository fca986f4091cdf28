// Shows the key frames of one replay on the fighters. A step goes through its segments like this:
// Begin shows a pre-action whole, SkillName the skill's word, Jump the dash, and CAST the wind-up and the blow. The outcome
// (buffs, damage, anger) shows when the blow lands, or at End without a cast. The manager decides nothing about the fight.
import {
  BattleFieldHeroEffectPos as Anchor,
  castType,
  HitType,
  BattleHeroRoundSegment as Segment,
  skillJumpType,
  startingType,
} from '../../../common/enums/battle.ts';
import { BuffKind, type SkillEffectInfo, type SkillInfo } from '../../../common/tables/battle.ts';
import { GameData } from '../../app/GameData.ts';
import { Point } from '../../engine/core/geometry.ts';
import type { Node } from '../../engine/display/node.ts';
import {
  type BattleActionBuffInfo,
  type BattleActionCastInfo,
  type BattleActionDamageInfo,
  type BattleActionInfo,
  isOffense,
} from '../../model/BattleInfo.ts';
import {
  getAnger,
  getBuffTemplate,
  getEffectByID,
  getEffectSound,
  getPos,
  getSkillInfo,
  getTalismanTplBySkill,
  isSilentBuff,
} from '../../model/battle-templates.ts';
import { ResManifest } from '../res/manifest.ts';
import type { BattleControlsView } from './BattleControlsView.ts';
import { BattleEffects } from './BattleEffects.ts';
import type { BattleHeroView } from './BattleHeroView.ts';
import { CURE_EFFECT } from './resources.ts';
import type { Place, StagePlaces } from './StagePlaces.ts';
import { Shouts } from './shouts.ts';

// The next four are in ms of battle time, which runs twice as fast as real time at double speed.
const WIND_UP_MS = 250;
const JUMP_BACK_MS = 500;
/** A missile lands this much before the effect's delay is over. */
const MISSILE_LEAD_MS = 80;
/** How far into its animation a blow strikes. One that covers a whole line or side takes longer to reach everybody. */
const STRIKE_MS = { target: 100, area: 250 };
/** How far in front of its target a fighter stops. */
const STRIKE_DISTANCE_PX = 100;
/** How large the animations are drawn: the stronger the attack, the larger. */
const SCALE = { normalAttack: 0.8, skill: 1.15, area: 1.6, hit: 0.75, criticalHit: 1.25 };

const EXTRA_WORDS: Readonly<Record<number, string>> = {
  [castType.Pursue]: 'zhuiji',
  [castType.Continuity]: 'lianji',
  [castType.Respond]: 'fanji',
};

/** Where an animation plays that covers many fighters at once, by its `startingType`. */
const AREAS: Readonly<Record<number, (places: StagePlaces, casterPos: number, targetPos: number) => Place>> = {
  [startingType.row]: (places, _, targetPos) => places.lineMiddle(targetPos),
  [startingType.otherSide]: (places, casterPos) => places.otherSideMiddle(casterPos),
  [startingType.thisSide]: (places, casterPos) => places.ownSideMiddle(casterPos),
};

/** A cast of the record, with its ids looked up. */
interface Cast {
  readonly info: BattleActionCastInfo;
  readonly skill: SkillInfo;
  readonly caster: BattleHeroView;
  readonly targets: readonly BattleHeroView[];
}

const flightMs = ({ effect_delay }: SkillEffectInfo) => Math.max(0, effect_delay - MISSILE_LEAD_MS);

/** The battle ms from the start of a cast until its first blow lands. A cast without a blow counts as one at close quarters. */
function landingMs({ effects }: SkillInfo): number {
  const blow = effects.find(({ effectid }) => effectid);
  if (blow?.starting === startingType.self) return flightMs(blow);
  return WIND_UP_MS + (blow && AREAS[blow.starting] ? STRIKE_MS.area : STRIKE_MS.target);
}

export class BattleManager {
  private readonly effects = new BattleEffects();
  private readonly shouts = new Shouts();
  private readonly heroViewDic: ReadonlyMap<number, BattleHeroView>;
  private readonly places: StagePlaces;
  private readonly area: Node;
  private readonly controls: BattleControlsView;

  constructor(
    heroViewDic: ReadonlyMap<number, BattleHeroView>,
    area: Node,
    controls: BattleControlsView,
    places: StagePlaces,
  ) {
    this.places = places;
    this.heroViewDic = heroViewDic;
    this.area = area;
    this.controls = controls;
  }

  update(realMs: number): void {
    for (const actor of this.heroViewDic.values()) actor.update(realMs);
    this.effects.update(realMs);
  }

  updateKeyFrame(): void {
    const replay = GameData.BattleFieldProxy;
    const round = replay.getCurrRoundInfo()?.round;
    if (!round) return;
    this.controls.showRound(round);
    const action = replay.getCurrHeroActionInfo();
    if (!action || replay.battleState === 'STOPED') return;
    const isPreAction = replay.battleHeroRoundActionIndex < replay.getCurrHeroRoundInfo()!.preActions.length;
    if (!isPreAction) this.showSegment(replay.battleHeroRoundSegment, action);
    else if (replay.battleHeroRoundSegment === Segment.Begin) {
      for (const segment of [Segment.CAST, Segment.End]) this.showSegment(segment, action);
    }
    this.shouts.showPicked();
    this.effects.playSounds();
  }

  /** The player's survivors are healed after a dream-land fight. */
  showCure(): void {
    for (const [pos, actor] of this.heroViewDic) {
      if (isOffense(pos) && !actor.isDead()) this.effects.hit(CURE_EFFECT, actor);
    }
    this.effects.playSounds();
  }

  /** For the end of a fight, when the last blow and its number should still play on. */
  clearBuffsAndShouts(): void {
    this.effects.clearBuffs();
    this.shouts.clear();
  }

  clearBattleEffects(): void {
    this.effects.clear();
    this.shouts.clear();
  }

  private showSegment(segment: Segment, action: BattleActionInfo): void {
    const cast = this.lookUp(action.actionCastInfo);
    if (!cast) {
      if (segment === Segment.End) this.showOutcome(action);
      return;
    }
    const { skill, caster } = cast;
    if (segment === Segment.SkillName && !skill.is_normalattack) this.effects.word(skill.icon, caster);
    else if (segment === Segment.Jump) this.dash(cast);
    else if (segment === Segment.CAST) {
      this.showCast(cast);
      this.showLater(landingMs(skill), () => this.showOutcome(action));
    } else if (segment === Segment.End) {
      GameData.BattleFieldProxy.setFrameTimer(JUMP_BACK_MS, () => caster.jump(caster.originPos));
    }
  }

  /** Shows something after so many battle ms, unless the player skips the rest of the fight before that. */
  private showLater(delay: number, show: () => void): void {
    const replay = GameData.BattleFieldProxy;
    replay.setFrameTimer(delay, () => {
      if (replay.battleState === 'STOPED') return;
      show();
      this.effects.playSounds();
    });
  }

  private lookUp(info: BattleActionCastInfo | undefined): Cast | undefined {
    const skill = getSkillInfo(info?.skillID);
    const caster = info && this.heroViewDic.get(info.srcPos);
    if (!info || !skill || !caster) return undefined;
    return { info, skill, caster, targets: info.dstPos.flatMap(pos => this.heroViewDic.get(pos) ?? []) };
  }

  /** Sends the caster where its skill's first effect says. Of several targets the last one counts. */
  private dash({ skill, caster, targets }: Cast): void {
    const jump = skill.effects[0]?.jump;
    const pos = targets.at(-1)?.posID;
    if (!jump || !pos) return;
    const { x, y } = jump === skillJumpType.row ? this.places.lineMiddle(pos) : this.places.of(pos);
    const beforeTarget = { x: x + (isOffense(pos) ? STRIKE_DISTANCE_PX : -STRIKE_DISTANCE_PX), y };
    caster.jump(jump === skillJumpType.middle ? this.places.stageMiddle : beforeTarget);
  }

  private showCast(cast: Cast): void {
    const { info, skill, caster, targets } = cast;
    if (targets[0]) {
      caster.actAttack(WIND_UP_MS);
      caster.actTalisman(getTalismanTplBySkill(info.extra ? info.extraSkillID : skill.id));
      this.effects.windUp(skill.prepare_effect, caster, isOffense(targets[0].posID));
      const word = EXTRA_WORDS[info.extra];
      // A cast out of turn shows its word once for each target.
      if (word) for (let i = 0; i < targets.length; i++) this.effects.word(word, caster);
      this.showBlows(cast);
      this.showLater(WIND_UP_MS, () => {
        for (const { effectid } of skill.effects) this.effects.addSound(getEffectSound(effectid));
      });
    }
    caster.refreshAnger(info.currAnger);
    if (!this.effects.isSilenced(caster)) this.shouts.pick(caster);
  }

  /** Plays each effect's animation on each target, until one of them covers a whole line or side. */
  private showBlows(cast: Cast): void {
    for (const target of cast.targets) {
      for (const effect of cast.skill.effects) {
        if (!effect.effectid) continue;
        const area = AREAS[effect.starting]?.(this.places, cast.caster.posID, target.posID);
        if (!area) {
          this.showBlow(cast, effect, target);
          continue;
        }
        const options = { preActTime: WIND_UP_MS, scale: SCALE.area, isMirrored: isOffense(target.posID) };
        this.effects.play(effect.effectid, this.area.toStage(new Point().copy(area)), options);
        return;
      }
    }
  }

  private showBlow({ skill, caster }: Cast, effect: SkillEffectInfo, target: BattleHeroView): void {
    const { effectid, starting } = effect;
    const end = target.getStagePoint(getPos(effectid));
    const look = {
      scale: skill.is_normalattack ? SCALE.normalAttack : SCALE.skill,
      isMirrored: isOffense(target.posID),
    };
    if (starting !== startingType.self) {
      this.effects.play(effectid, end, { ...look, preActTime: WIND_UP_MS });
      return;
    }
    const time = flightMs(effect);
    this.effects.shoot(effectid, caster.getStagePoint(getPos(effectid)), {
      ...look,
      end,
      time,
      preActTime: WIND_UP_MS,
    });
    // The missile of a skill bursts where it lands.
    if (!skill.is_normalattack) this.effects.play(effectid, end, { ...look, preActTime: time });
  }

  private showOutcome({ actionBuffInfos, actionDamageInfos, actionAngerInfos }: BattleActionInfo): void {
    for (const buff of actionBuffInfos) this.showBuff(buff);
    for (const damage of actionDamageInfos) this.showDamage(damage);
    for (const { dstPos, currAnger } of actionAngerInfos) this.heroViewDic.get(dstPos)?.refreshAnger(currAnger);
  }

  private showBuff({ id, isDestroy, dstPos, scrPos, skillID, effectID }: BattleActionBuffInfo): void {
    const template = getBuffTemplate(id);
    const bearer = this.heroViewDic.get(dstPos);
    if (!template || !bearer) return;
    if (template.typeId === BuffKind.Stealth) bearer.actStealth(!isDestroy);
    if (isDestroy) this.effects.endBuffs(bearer, other => other === id);
    if (isDestroy || !template.buffEffect) return;

    if (!bearer.isDead()) this.effects.addBuff(template, bearer);
    this.heroViewDic.get(scrPos)?.actTalisman(getTalismanTplBySkill(skillID));
    const hitID = getEffectByID(skillID, effectID)?.hitid ?? 0;
    if (hitID) this.effects.buffHit(hitID, bearer);
    if (isSilentBuff(id)) this.shouts.interrupt(bearer);
    const usualSound = template.type === 0 ? ResManifest.getBuffSound : ResManifest.getDebuffSound;
    this.effects.addSound(getEffectSound(hitID) || usualSound);
  }

  private showDamage(damage: BattleActionDamageInfo): void {
    const { dstPos, effectId, isCure, hpRemain } = damage;
    const target = this.heroViewDic.get(dstPos);
    if (!target) return;
    if (isCure && target.isDead()) {
      this.effects.word('chonsheng', target);
      target.actRevive();
      target.refreshAnger(getAnger(dstPos));
    }
    target.refreshHP(hpRemain);
    if (effectId) this.showHit(damage, target);
    // It starts on the body: above the head it would lie on the fighter behind.
    this.effects.number(damage, target.getStagePoint(Anchor.DAMAGE_CENTER));
    if (!target.isDead()) return;
    this.shouts.interrupt(target);
    this.effects.endBuffs(target);
  }

  private showHit(
    { isCure, hitType, scrPos, skillId, effectId }: BattleActionDamageInfo,
    target: BattleHeroView,
  ): void {
    if (!isCure) target.actHit(hitType);
    (isCure ? target : this.heroViewDic.get(scrPos))?.actTalisman(getTalismanTplBySkill(skillId));
    const hitID = getEffectByID(skillId, effectId)?.hitid;
    if (hitID) this.effects.hit(hitID, target, hitType === HitType.CRITICAL ? SCALE.criticalHit : SCALE.hit);
  }
}
