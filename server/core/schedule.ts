// Does what falls due, once a second. Each job remembers when it ran, so that nothing is lost while the server is down
// or when its clock is changed.
import { MINUTE, SECOND } from '../../common/time.ts';
import type { Job } from './feature.ts';
import type { Game } from './game.ts';
import { sharedRecord } from './transaction.ts';

const lastRuns = sharedRecord('schedule', (): Record<string, number> => ({}));

export class Schedule {
  readonly game: Game;
  readonly #jobs: readonly (readonly [name: string, job: Job])[];
  readonly #resting = new Map<string, number>();
  readonly #timer: NodeJS.Timeout;

  constructor(game: Game) {
    this.game = game;
    this.#jobs = game.features.flatMap(feature => Object.entries(feature.jobs ?? {}));
    this.runDue();
    this.#timer = setInterval(() => this.runDue(), SECOND);
  }

  runDue(): void {
    for (const [name, job] of this.#jobs) {
      if ((this.#resting.get(name) ?? 0) > performance.now()) continue;
      try {
        this.game.run(transaction => {
          const runs = lastRuns(transaction);
          const last = Math.min(runs[name] ?? this.game.opened, transaction.now);
          if (job.next(last, transaction) > transaction.now) return;
          job.run(transaction, last);
          runs[name] = transaction.now;
        });
      } catch (error) {
        console.error(`${name} failed, and is tried again in a minute:`, error);
        this.#resting.set(name, performance.now() + MINUTE);
      }
    }
  }

  end(): void {
    clearInterval(this.#timer);
  }
}
