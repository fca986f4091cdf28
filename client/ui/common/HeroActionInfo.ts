// The idle behaviour of a cat: it runs about an area, stands, and plays idle clips, chosen at random by weight.
import type { Rectangle } from '../../engine/core/geometry.ts';
import { HeroAction } from '../widgets/hero-actions.ts';

/** The relative probability of each action. */
export type ActionWeights = readonly { readonly action?: string; readonly probability: number }[];

const SPEED_PX_PER_MS = 0.05;
const STAND_MS = { least: 2000, more: 3000 };

/** A random whole offset from 0 to `length`, inclusive. */
const randomOffset = (length: number) => Math.round(Math.random() * length);

export class HeroActionInfo {
  /** Undefined until `nextAction` is first called. */
  currentAction: HeroAction | undefined;
  x = 0;
  y = 0;
  /** The horizontal running speed in px per ms; 0 unless the cat is running. */
  speedX = 0;
  private speedY = 0;
  /** The time left of the current action, in ms. */
  private playTime = 0;
  private isPlaced = false;
  private readonly area: Readonly<Rectangle>;
  private readonly weights: ActionWeights;

  /** The area and all positions are in the coordinates of the cat's parent. */
  constructor(area: Readonly<Rectangle>, weights: ActionWeights) {
    this.area = area;
    this.weights = weights;
  }

  /** Sets the position to continue from. Without this call the cat starts at a random point of the area. */
  pos(x: number, y: number): void {
    this.x = x;
    this.y = y;
    this.isPlaced = true;
  }

  /** Whether the current action's clip loops until its time is up. */
  get isLoop(): boolean {
    return this.currentAction === HeroAction.RUN || this.currentAction === HeroAction.STAND;
  }

  /** Picks the next action. The first is a run, and none repeats unless it is the only one. */
  nextAction(): void {
    if (!this.isPlaced)
      this.pos(this.area.x + randomOffset(this.area.width), this.area.y + randomOffset(this.area.height));
    this.currentAction = this.currentAction ? this.pickAction() : HeroAction.RUN;
    this.speedX = this.speedY = 0;
    this.playTime = STAND_MS.least + Math.round(Math.random() * STAND_MS.more);
    if (this.currentAction === HeroAction.RUN) this.run();
  }

  private pickAction(): HeroAction {
    const others = this.weights.filter(({ action }) => action !== this.currentAction);
    let left = Math.random() * others.reduce((sum, { probability }) => sum + probability, 0);
    for (const { action, probability } of others) {
      left -= probability;
      if (left < 0) return action as HeroAction;
    }
    return this.currentAction!;
  }

  private run(): void {
    const wayX = this.area.x + randomOffset(this.area.width) - this.x;
    const wayY = this.area.y + randomOffset(this.area.height) - this.y;
    this.playTime = Math.max(1, Math.ceil(Math.hypot(wayX, wayY) / SPEED_PX_PER_MS));
    this.speedX = wayX / this.playTime;
    this.speedY = wayY / this.playTime;
  }

  /**
   * Advances by `ms` and returns whether the action is over. With `isClip`, one-shot actions end with their clip
   * instead.
   */
  update(ms: number, isClip: boolean): boolean {
    if (isClip && !this.isLoop) return false;
    this.x += this.speedX * ms;
    this.y += this.speedY * ms;
    this.playTime -= ms;
    return this.playTime <= 0;
  }
}
