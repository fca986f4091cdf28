// How a cat that has nothing to do passes its time: it runs about an area, stands, and does this and that.
import type { Rectangle } from '../../engine/core/geometry.ts';
import { HeroAction } from '../widgets/hero-actions.ts';

/** How likely each act is, against the others. */
export type ActionWeights = readonly { readonly action?: string; readonly probability: number }[];

/** Px a ms. */
const SPEED = 0.05;
const STAND = { least: 2000, more: 3000 };

/** Both ends belong to the area. */
const anywhere = (length: number) => Math.round(Math.random() * length);

export class HeroActionInfo {
  /** None before the first. */
  currentAction: HeroAction | undefined;
  x = 0;
  y = 0;
  /** Of the run, px a ms. */
  speedX = 0;
  private speedY = 0;
  /** Ms that are left of the act. */
  private playTime = 0;
  private isPlaced = false;
  private readonly area: Readonly<Rectangle>;
  private readonly weights: ActionWeights;

  /** The area and all places are in px of what the cat is in. */
  constructor(area: Readonly<Rectangle>, weights: ActionWeights) {
    this.area = area;
    this.weights = weights;
  }

  /** Goes on from here, instead of from anywhere in the area. */
  pos(x: number, y: number): void {
    this.x = x;
    this.y = y;
    this.isPlaced = true;
  }

  /** Whether the clip is played over and over, until the time is up. */
  get isLoop(): boolean {
    return this.currentAction === HeroAction.RUN || this.currentAction === HeroAction.STAND;
  }

  /** Nobody does the same twice in a row, unless there is nothing else to do. The first is a run. */
  nextAction(): void {
    if (!this.isPlaced) this.pos(this.area.x + anywhere(this.area.width), this.area.y + anywhere(this.area.height));
    this.currentAction = this.currentAction ? this.draw() : HeroAction.RUN;
    this.speedX = this.speedY = 0;
    this.playTime = STAND.least + Math.round(Math.random() * STAND.more);
    if (this.currentAction === HeroAction.RUN) this.run();
  }

  private draw(): HeroAction {
    const others = this.weights.filter(({ action }) => action !== this.currentAction);
    let left = Math.random() * others.reduce((sum, { probability }) => sum + probability, 0);
    for (const { action, probability } of others) {
      left -= probability;
      if (left < 0) return action as HeroAction;
    }
    return this.currentAction!;
  }

  private run(): void {
    const wayX = this.area.x + anywhere(this.area.width) - this.x;
    const wayY = this.area.y + anywhere(this.area.height) - this.y;
    this.playTime = Math.max(1, Math.ceil(Math.hypot(wayX, wayY) / SPEED));
    this.speedX = wayX / this.playTime;
    this.speedY = wayY / this.playTime;
  }

  /** Whether the act has come to its end. One that is a clip has an end of its own, where it can be seen: `isClip`. */
  update(ms: number, isClip: boolean): boolean {
    if (isClip && !this.isLoop) return false;
    this.x += this.speedX * ms;
    this.y += this.speedY * ms;
    this.playTime -= ms;
    return this.playTime <= 0;
  }
}
