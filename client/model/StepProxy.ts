import type { ItemInfo } from '../../common/tables.ts';
import { FeatureProxy } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { clock } from '../engine/core/clock.ts';

/** Sends the server the number of level-ups of one hero or piece of gear. `okHandler` runs when it has accepted them. */
export type SendSteps = (id: number, count: number, okHandler: () => void) => void;

/** The level-ups of one hero or piece of gear that one request carries. */
interface Batch {
  readonly sendSteps: SendSteps;
  readonly id: number;
  count: number;
  readonly cost: ItemInfo[];
}

/** The queued level-ups are sent this long after the last one. */
const BATCH_DELAY_MS = 1000;

const costOf = (batches: readonly Batch[], itemID: number) =>
  batches
    .flatMap(({ cost }) => cost)
    .filter(({ id }) => id === itemID)
    .reduce((sum, { amount }) => sum + amount, 0);

/**
 * Batches level-ups so that rapid taps feel instant.
 *
 * `take` pays for a level locally and queues it; after a short pause, one request for each hero or piece of gear
 * carries the total. Until the server has answered, its figures may lack these level-ups. Message handlers therefore
 * pass item totals to `setTotal` and levels through `levelOf`, so that what the player sees does not fall back.
 * A new sign-in discards all level-ups that are queued or unanswered.
 */
export class StepProxy extends FeatureProxy {
  static override readonly NAME = 'StepProxy';
  private queue: Batch[] = [];
  private unanswered: Batch[] = [];
  /** The server's latest totals of items that unanswered level-ups have cost. */
  private readonly totals = new Map<number, number>();

  /** Deducts the cost of one level-up and queues it for sending. */
  take(sendSteps: SendSteps, id: number, cost: readonly ItemInfo[], delayMs = BATCH_DELAY_MS): void {
    for (const { id, amount } of cost) GameData.ItemProxy.delItem(id, amount);
    const batch = this.queue.find(each => each.sendSteps === sendSteps && each.id === id);
    if (batch) {
      batch.count++;
      batch.cost.push(...cost);
    } else this.queue.push({ sendSteps, id, count: 1, cost: [...cost] });
    clock.after(delayMs, this, this.send);
  }

  /** The level to show for a hero or piece of gear, from the shown one and the server's. */
  levelOf(sendSteps: SendSteps, id: number, shown = 0, level = 0): number {
    const batches = [...this.unanswered, ...this.queue].filter(each => each.sendSteps === sendSteps && each.id === id);
    const taken = batches.reduce((sum, { count }) => sum + count, 0);
    // The server's level may include some of these level-ups already.
    return taken ? Math.min(shown, level + taken) : level;
  }

  /** How much of an item the unsent level-ups have cost. */
  spentOn(itemID: number): number {
    return costOf(this.queue, itemID);
  }

  /** What the level-ups have cost that the server may never hear of. */
  get unansweredCost(): readonly ItemInfo[] {
    return [...this.unanswered, ...this.queue].flatMap(({ cost }) => cost);
  }

  /** Takes over an item's total from the server. */
  setTotal(id: number, total: number): void {
    const { ItemProxy } = GameData;
    const left = total - this.spentOn(id);
    const unanswered = costOf(this.unanswered, id);
    if (unanswered) this.totals.set(id, total);
    // The server may have charged for some of the unanswered level-ups already.
    ItemProxy.setItem(id, unanswered ? Math.max(ItemProxy.getItemCount(id), left - unanswered) : left);
  }

  /** Sends the queued level-ups now, for example when their screen closes. */
  send(): void {
    const batches = this.queue;
    this.queue = [];
    clock.cancel(this, this.send);
    this.unanswered.push(...batches);
    for (const batch of batches) batch.sendSteps(batch.id, batch.count, () => this.accept(batch));
  }

  /** Once all level-ups that an item has paid for are answered, its latest total is exact. */
  private accept(batch: Batch): void {
    this.unanswered = this.unanswered.filter(each => each !== batch);
    const totals = [...this.totals];
    this.totals.clear();
    for (const [id, total] of totals) this.setTotal(id, total);
  }

  override signInBegins(): void {
    clock.cancel(this, this.send);
    this.queue = [];
    this.unanswered = [];
    this.totals.clear();
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    StepProxy: StepProxy;
  }
}
