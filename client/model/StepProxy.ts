import type { ItemInfo } from '../../common/tables.ts';
import { FeatureProxy } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { clock } from '../engine/core/clock.ts';

/** Sends the server the number of level-ups of one hero or piece of gear. */
export type SendSteps = (id: number, count: number) => void;

interface Batch {
  readonly sendSteps: SendSteps;
  readonly id: number;
  count: number;
}

/** The queued level-ups are sent this long after the last one. */
const BATCH_DELAY_MS = 1000;

/**
 * Batches level-ups so that rapid taps feel instant.
 *
 * `take` pays for a level locally and queues it; after a short pause, one request for each hero or piece of gear
 * carries the total. Until then the server's figures lag behind, so message handlers correct them: item totals by
 * `spentOn`, levels by `count`. A new sign-in discards the queue.
 */
export class StepProxy extends FeatureProxy {
  static override readonly NAME = 'StepProxy';
  private steps: Batch[] = [];
  private readonly spent = new Map<number, number>();

  /** Deducts the cost of one level-up and queues it for sending. */
  take(sendSteps: SendSteps, id: number, cost: readonly ItemInfo[], delayMs = BATCH_DELAY_MS): void {
    for (const { id, amount } of cost) {
      GameData.ItemProxy.delItem(id, amount);
      this.spent.set(id, this.spentOn(id) + amount);
    }
    const steps = this.find(sendSteps, id);
    if (steps) steps.count++;
    else this.steps.push({ sendSteps, id, count: 1 });
    clock.after(delayMs, this, this.send);
  }

  /** How many level-ups of one hero or piece of gear are still unsent. */
  count(sendSteps: SendSteps, id: number): number {
    return this.find(sendSteps, id)?.count ?? 0;
  }

  /** How much of an item the unsent level-ups have cost. */
  spentOn(itemID: number): number {
    return this.spent.get(itemID) ?? 0;
  }

  /** Sends the queued level-ups now, for example when their screen closes. */
  send(): void {
    const { steps } = this;
    this.clearQueue();
    for (const { sendSteps, id, count } of steps) sendSteps(id, count);
  }

  override signInBegins(): void {
    this.clearQueue();
  }

  private clearQueue(): void {
    clock.cancel(this, this.send);
    this.steps = [];
    this.spent.clear();
  }

  private find(sendSteps: SendSteps, id: number): Batch | undefined {
    return this.steps.find(steps => steps.sendSteps === sendSteps && steps.id === id);
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    StepProxy: StepProxy;
  }
}
