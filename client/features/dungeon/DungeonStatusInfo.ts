import type { dungeon_info } from '../../../common/messages.ts';
import { GameData } from '../../app/GameData.ts';

/** The player's progress in one kind of dungeon. */
export class DungeonStatusInfo {
  readonly type: number;
  /** The stars last reported for each checkpoint, in the order in which the checkpoints were first reported. */
  readonly status = new Map<number, number>();
  /** The highest star count of a checkpoint that a later, lower report has replaced. */
  readonly history = new Map<number, number>();
  /** The claimed star thresholds of each chapter, e.g. [10, 20]. */
  readonly chapterStatus = new Map<number, readonly number[]>();
  /** Today's plays of each checkpoint. */
  readonly checkPointTimes = new Map<number, number>();
  /** The best checkpoint ever reached. Only the expeditions, whose runs start again, report it. */
  maxLv = 0;

  constructor(type: number) {
    this.type = type;
  }

  /** The next checkpoint to play. It stays on the last one when all are won. Daily dungeons are won in any order. */
  get curLv(): number {
    const highest = Math.max(0, ...this.status.keys());
    return Math.min(highest + 1, this.checkpoints?.last() ?? 1);
  }

  /** Whether every checkpoint of the kind has a star. */
  get pass(): boolean {
    return [...(this.checkpoints?.keys() ?? [])].every(id => this.getStatus(id) > 0);
  }

  private get checkpoints() {
    return GameData.tables.chapter.dungeons.get(this.type)?.checkPoint;
  }

  getStatus(id: number): number {
    return Math.max(this.status.get(id) ?? 0, this.history.get(id) ?? 0);
  }

  initByData({ level, got, max_level }: dungeon_info): void {
    for (const { level: id = 0, star = 0 } of level) {
      if (star < (this.status.get(id) ?? 0)) this.history.set(id, this.getStatus(id));
      this.status.set(id, star);
    }
    for (const { id = 0, star_got } of got) this.addClaimed(id, star_got);
    this.maxLv = max_level || this.maxLv;
  }

  addClaimed(chapterID: number, thresholds: readonly number[]): void {
    this.chapterStatus.set(chapterID, [...new Set([...(this.chapterStatus.get(chapterID) ?? []), ...thresholds])]);
  }

  /** The last checkpoint won in the present run; 0 for none. */
  get lastWon(): number {
    return this.pass ? this.curLv : this.curLv - 1;
  }

  /** Forgets an expedition's run. Its best checkpoint stays. */
  clearRun(): void {
    this.status.clear();
    this.history.clear();
  }

  /** Takes back the stars beyond the last checkpoint in today's counts, which is where the present run stands. */
  rewindToCounts(): void {
    const lastPlayed = [...this.checkPointTimes.keys()].at(-1) ?? 0;
    const { curLv } = this;
    for (let id = lastPlayed + 1; id <= curLv; id++) this.status.delete(id);
  }
}
