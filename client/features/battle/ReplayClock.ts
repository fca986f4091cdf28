// Walks a battle record on battle time, which is real time multiplied by the speed factor.
// A record is rounds of turns, a turn is steps (its pre-actions, then its actions), and each step passes through five
// segments. Every change of segment is announced as a key frame; the stage answers it by showing what happens there.
import { type BattleState, BattleHeroRoundSegment as Segment, skillJumpType } from '../../../common/enums/battle.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameTool } from '../../app/GameTool.ts';
import { type Callback, call } from '../../engine/core/handler.ts';
import {
  type BattleActionInfo,
  type BattleHeroRoundInfo,
  BattleInfo,
  type BattleRoundInfo,
} from '../../model/BattleInfo.ts';
import { getHitTimeDetal, getSkillInfo } from '../../model/battle-templates.ts';

const TURBO_SCALE = 2;
// The lengths of the segments, in battle ms.
const SKILL_NAME_MS = 500;
const END_MS = 600;
const JUMP_MS: Readonly<Record<number, number>> = {
  [skillJumpType.middle]: 200,
  [skillJumpType.otherSide]: 300,
  [skillJumpType.row]: 300,
};

export abstract class ReplayClock extends FeatureProxy {
  battleInfo = new BattleInfo();
  battleState: BattleState = 'INITIALIZE';
  /** The replay has started, and its result screen has not been closed yet. */
  inBattle = false;
  /** Battle time runs this many times as fast as real time: 2 or 1. */
  battleFrameTimeScale = TURBO_SCALE;
  /** The battle ms that have passed since the record was loaded. */
  frameTimer = 0;

  battleHeroRoundSegment: Segment = Segment.Begin;
  /** The step within the turn: it counts the pre-actions first, then the actions. */
  battleHeroRoundActionIndex = 0;
  private battleRoundIndex = 0;
  private battleHeroRoundIndex = 0;
  private segmentLeftMs = 0;
  private readonly timers: { readonly due: number; readonly handlers: Callback[] }[] = [];

  /** Runs once for each replay, after its end or a skip has been announced. */
  protected abstract onStopped(isSkipped: boolean): void;

  protected initBattleInfo(record: BattleInfo): void {
    this.battleInfo = record;
    this.battleState = 'INITIALIZE';
    this.frameTimer = 0;
    this.timers.length = 0;
  }

  /** Plays the loaded record from its first step. Does nothing once it has been started or skipped. */
  start(): void {
    if (this.battleState !== 'INITIALIZE') return;
    this.battleRoundIndex = this.battleHeroRoundIndex = this.battleHeroRoundActionIndex = 0;
    this.enter(Segment.Begin);
    this.battleState = 'RUNNING';
    this.inBattle = true;
    GameTool.info('BattleField start');
    this.sendKeyFrame();
  }

  skipToEnd(): void {
    this.stop(true);
  }

  toggleTurbo(): void {
    this.battleFrameTimeScale = TURBO_SCALE / this.battleFrameTimeScale;
  }

  /** Runs the handler once, after so many battle ms. */
  setFrameTimer(delay: number, handler: Callback): void {
    const due = this.frameTimer + delay;
    const timer = this.timers.find(each => each.due === due);
    if (timer) timer.handlers.push(handler);
    else this.timers.push({ due, handlers: [handler] });
  }

  getCurrRoundInfo(): BattleRoundInfo | undefined {
    return this.battleInfo.roundInfos[this.battleRoundIndex];
  }

  getCurrHeroRoundInfo(): BattleHeroRoundInfo | undefined {
    return this.getCurrRoundInfo()?.heroRoundInfos[this.battleHeroRoundIndex];
  }

  getCurrHeroActionInfo(): BattleActionInfo | undefined {
    const turn = this.getCurrHeroRoundInfo();
    const index = this.battleHeroRoundActionIndex;
    return turn && (turn.preActions[index] ?? turn.actions[index - turn.preActions.length]);
  }

  /** Moves on by one frame. At most one segment ends in it; time beyond that segment's end is dropped. */
  protected advance(realMs: number): void {
    const battleMs = realMs * this.battleFrameTimeScale;
    if (this.battleState === 'RUNNING') {
      this.segmentLeftMs -= battleMs;
      if (this.segmentLeftMs <= 0) this.endSegment();
    }
    this.frameTimer += battleMs;
    for (let i = this.timers.length - 1; i >= 0; i--) {
      const timer = this.timers[i];
      if (!timer || timer.due > this.frameTimer) continue;
      this.timers.splice(i, 1);
      for (const handler of timer.handlers) call(handler);
    }
  }

  private endSegment(): void {
    if (this.battleHeroRoundSegment !== Segment.End) this.enter((this.battleHeroRoundSegment + 1) as Segment);
    else if (this.goNextRound()) this.enter(Segment.Begin);
    else this.stop(false);
    this.sendKeyFrame();
  }

  /** Moves to the next step. Returns false at the end of the record. */
  private goNextRound(): boolean {
    const turn = this.getCurrHeroRoundInfo();
    if (turn && this.battleHeroRoundActionIndex + 1 < turn.preActions.length + turn.actions.length) {
      this.battleHeroRoundActionIndex++;
      return true;
    }
    if (this.getCurrRoundInfo()?.heroRoundInfos[this.battleHeroRoundIndex + 1]) this.battleHeroRoundIndex++;
    else if (this.battleInfo.roundInfos[this.battleRoundIndex + 1]) {
      this.battleRoundIndex++;
      this.battleHeroRoundIndex = 0;
    } else return false;
    this.battleHeroRoundActionIndex = 0;
    return true;
  }

  private enter(segment: Segment): void {
    this.battleHeroRoundSegment = segment;
    this.segmentLeftMs = this.lengthOf(segment);
  }

  private lengthOf(segment: Segment): number {
    const skill = getSkillInfo(this.getCurrHeroActionInfo()?.actionCastInfo?.skillID);
    const effect = skill?.effects[0];
    switch (segment) {
      case Segment.Begin:
        return 0;
      case Segment.SkillName:
        return skill && !skill.is_normalattack ? SKILL_NAME_MS : 0;
      case Segment.Jump:
        return (effect && JUMP_MS[effect.jump]) ?? 0;
      case Segment.CAST:
        // This one length is divided by the speed although it already runs on battle time, which keeps X2 brisk.
        return effect ? (effect.effect_delay - getHitTimeDetal(effect.effectid)) / this.battleFrameTimeScale : 0;
      case Segment.End:
        return this.getCurrHeroRoundInfo()?.actions.length ? END_MS : 0;
    }
  }

  private sendKeyFrame(): void {
    if (this.getCurrHeroActionInfo() || this.battleRoundIndex === 0) this.sendNotification('UPDATE_BATTLE_KEYFRAME');
  }

  private stop(isSkipped: boolean): void {
    if (this.battleState === 'STOPED') return;
    this.battleState = 'STOPED';
    this.sendNotification('BATTLE_STATE_CHANGE');
    GameTool.info('BattleField stopped');
    this.onStopped(isSkipped);
  }
}
