import type { ItemInfo } from '../../common/tables.ts';
import { FeatureProxy } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { clock } from '../engine/core/clock.ts';

/** Tells the server how many steps a hero or a piece of gear has taken. */
export type SendSteps = (id: number, count: number) => void;

interface Steps {
  readonly tell: SendSteps;
  readonly id: number;
  count: number;
}

/** The server hears of all steps together, so many ms after the last one. */
const PATIENCE = 1000;

/**
 * Levels that the player sees at once, before the server knows of them. Until they are sent, whatever the server tells is
 * missing them: totals are too high by their cost, levels too low by their count.
 */
export class StepProxy extends FeatureProxy {
  static override readonly NAME = 'StepProxy';
  private steps: Steps[] = [];
  private readonly spent = new Map<number, number>();

  /** Pays for a step and has the server hear of it. */
  take(tell: SendSteps, id: number, cost: readonly ItemInfo[]): void {
    for (const { id, amount } of cost) {
      GameData.ItemProxy.delItem(id, amount);
      this.spent.set(id, this.spentOn(id) + amount);
    }
    const steps = this.find(tell, id);
    if (steps) steps.count++;
    else this.steps.push({ tell, id, count: 1 });
    clock.after(PATIENCE, this, this.send);
  }

  /** How many steps the server doesn't know of yet. */
  count(tell: SendSteps, id: number): number {
    return this.find(tell, id)?.count ?? 0;
  }

  /** How much of an item they have cost. */
  spentOn(itemID: number): number {
    return this.spent.get(itemID) ?? 0;
  }

  /** Now instead of later, as when the screen closes on which they were taken. */
  send(): void {
    const { steps } = this;
    this.forget();
    for (const { tell, id, count } of steps) tell(id, count);
  }

  override signInBegins(): void {
    this.forget();
  }

  private forget(): void {
    clock.cancel(this, this.send);
    this.steps = [];
    this.spent.clear();
  }

  private find(tell: SendSteps, id: number): Steps | undefined {
    return this.steps.find(steps => steps.tell === tell && steps.id === id);
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    StepProxy: StepProxy;
  }
}
