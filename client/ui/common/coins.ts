// Gold that is won: a shower of coins from one place, or a row of them that fly from one place to another.
import { clock } from '../../engine/core/clock.ts';
import { clamp, Point } from '../../engine/core/geometry.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { box, frames } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { checkResNoLoading } from '../resources.ts';
import { screen } from '../Screen.ts';
import { UIManager } from '../UIManager.ts';
import { PoolManager } from '../widgets/PoolManager.ts';

const GOLD = 'res/atlas/res/common/gold.atlas';
const ani_item = frames({ source: GOLD, interval: 50, loop: true });

/** A coin that jumps up and falls. Speeds are in px per 100 ms. */
const SplashItemUI = layout('ui.Common.SplashItemUI', { ani_item }, { width: 50, height: 50 });
export class SplashItemView extends viewOf(() => SplashItemUI) {
  vx = 0;
  vy = 0;
  ay = 0;
  passTime = 0;

  protected override createChildren(): void {
    this.anchorX = this.anchorY = 0.5;
    this.mouseEnabled = false;
  }

  start({ x, y }: Point): this {
    this.pos(x, y);
    this.rotation = Math.random() * 360;
    this.vx = SIDEWAYS * (Math.random() * 2 - 1);
    this.vy = -UPWARDS;
    this.ay = 15 + 5 * Math.random();
    this.passTime = 0;
    this.step(0);
    return this;
  }

  /** Older coins are nearer, and so larger and in front. */
  step(ms: number): void {
    const share = ms / 100;
    this.pos(this.x + this.vx * share, this.y + this.vy * share);
    this.vy += this.ay * share;
    this.zOrder = this.passTime;
    this.passTime += ms;
    this.scale(clamp(this.passTime / 600, 0.6, 1.2));
  }

  get isAlive(): boolean {
    return this.passTime < LIFE;
  }
}
const SIDEWAYS = 24;
const UPWARDS = 100;
const LIFE = 2000;
/** Between the starts of two coins. */
const BURST = 3;
const FLIGHT = 150;

const CollectGoldItemUI = layout('ui.Common.CollectGoldItemUI', { ani_item }, { width: 100, height: 100 });
export class CollectGoldItemView extends viewOf(() => CollectGoldItemUI) {
  protected override createChildren(): void {
    this.mouseEnabled = false;
  }
}

const CoinsUI = layout('ui.Common.CoinsUI', { box_view: box() });

/** Coins come one after the other, and the view goes with the last one. */
abstract class CoinsView<Coin extends SplashItemView | CollectGoldItemView> extends screen(() => CoinsUI) {
  protected readonly items: Coin[] = [];
  /** Still to come. */
  private due = 0;

  protected abstract make(): Coin;

  protected override createChildren(): void {
    this.mouseEnabled = false;
  }

  /** A part of a coin is a coin too. */
  protected send(count: number, interval: number): void {
    this.due = Math.ceil(count);
    checkResNoLoading(GOLD, () => {
      if (!this.isOpened) return;
      for (let i = 0; i < this.due; i++) clock.after(i * interval, this, this.add, [], false);
    });
  }

  private add(): void {
    this.due--;
    const coin = this.make();
    this.items.push(coin);
    this.box_view.addChild(coin);
    coin.ani_item.play();
  }

  protected land(coin: Coin): void {
    this.items.splice(this.items.indexOf(coin), 1);
    giveBack(coin);
    if (!this.items.length && !this.due) this.close();
  }

  protected override onClosed(): void {
    this.items.splice(0).forEach(giveBack);
  }
}

function giveBack(coin: SplashItemView | CollectGoldItemView): void {
  tweens.stop(coin);
  coin.ani_item.stop();
  PoolManager.recover(coin, undefined, true);
}

export class SplashView extends CoinsView<SplashItemView> {
  private readonly from = new Point();
  private last = 0;

  /** From a place on the stage. */
  showGold(num: number, x = 0, y = 0): void {
    this.open(UIManager.toastLayer);
    this.box_view.fromStage(this.from.set(x, y));
    this.last = clock.now;
    clock.eachFrame(this, this.advance);
    this.send(num, BURST);
  }

  protected override make(): SplashItemView {
    return PoolManager.get(SplashItemView).start(this.from);
  }

  private advance(): void {
    const ms = clock.now - this.last;
    this.last = clock.now;
    for (const coin of [...this.items]) {
      if (coin.isAlive) coin.step(ms);
      else this.land(coin);
    }
  }
}

export class CollectGoldView extends CoinsView<CollectGoldItemView> {
  private readonly from = new Point();
  private readonly to = new Point();

  /** Between two places on the stage. */
  showGold(num: number, from: Point, to: Point, parent?: Node): void {
    this.open(parent);
    this.box_view.fromStage(this.from.copy(from));
    this.box_view.fromStage(this.to.copy(to));
    this.send(num, FLIGHT);
  }

  protected override make(): CollectGoldItemView {
    const coin = PoolManager.get(CollectGoldItemView).pos(this.from.x, this.from.y);
    tweens.to(coin, { x: this.to.x, y: this.to.y }, LIFE, 'linear', () => this.land(coin));
    return coin;
  }
}
