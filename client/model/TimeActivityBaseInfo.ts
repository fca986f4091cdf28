import type { activity_base } from '../../common/messages.ts';
import { closingTime, type RoundSchedule, roundAt, roundEnd } from '../../common/rules/time-activity.ts';
import { GameData } from '../app/GameData.ts';

/** The rounds of one time-limited activity. The current round follows from the clock, so reading changes nothing. */
export class TimeActivityBaseInfo implements RoundSchedule {
  readonly starTime: number;
  readonly roundDuration: number;
  readonly roundCount: number;
  readonly keepTime: number;

  constructor({ begin_time, round_duration, round_count, keep_time }: activity_base = {}) {
    this.starTime = begin_time ?? 0;
    this.roundDuration = round_duration ?? 0;
    this.roundCount = round_count ?? 0;
    this.keepTime = keep_time ?? 0;
  }

  /** Counted from 1. */
  get curRound(): number {
    return roundAt(this, GameData.getNowTime());
  }

  /** The first millisecond of the current round. */
  get beginTime(): number {
    return roundEnd(this, this.curRound - 1);
  }

  /** The last millisecond of the current round. */
  get endTime(): number {
    return roundEnd(this, this.curRound) - 1;
  }

  /** Whether a round or the keep time is running. */
  get isAvailable(): boolean {
    return GameData.getNowTime() >= this.starTime && !this.isOver;
  }

  get isOver(): boolean {
    return GameData.getNowTime() >= closingTime(this);
  }
}
