// Coin effects for gained gold: a fountain at one point, or a stream from one point to another.
import { findPictures } from '../../engine/anim/frame-animation.ts';
import { clock } from '../../engine/core/clock.ts';
import { clamp, Point } from '../../engine/core/geometry.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { Particles, type Quad } from '../../engine/display/quads.ts';
import { box, frames } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { checkResNoLoading } from '../resources.ts';
import { screen } from '../Screen.ts';
import { UIManager } from '../UIManager.ts';
import { PoolManager } from '../widgets/PoolManager.ts';

export const COIN_ATLAS = 'res/atlas/res/common/gold.atlas';
const COIN_FRAME_MS = 50;

const SIDEWAYS_SPEED = 24;
const UPWARD_SPEED = 100;
const LIFETIME_MS = 2000;
/** The delay between two coins of a fountain. */
const FOUNTAIN_INTERVAL_MS = 3;
const STREAM_INTERVAL_MS = 150;

/** A coin that jumps up and falls. Speeds are in px per 100 ms. */
export class SplashItemView implements Quad {
  picture!: Quad['picture'];
  x = 0;
  y = 0;
  scale = 1;
  cos = 1;
  sin = 0;
  private vx = 0;
  private vy = 0;
  private ay = 0;
  passTime = 0;

  start({ x, y }: Point): this {
    this.x = x;
    this.y = y;
    const angle = Math.random() * 2 * Math.PI;
    this.cos = Math.cos(angle);
    this.sin = Math.sin(angle);
    this.vx = SIDEWAYS_SPEED * (Math.random() * 2 - 1);
    this.vy = -UPWARD_SPEED;
    this.ay = 15 + 5 * Math.random();
    this.passTime = 0;
    this.step(0);
    return this;
  }

  /** Moves the coin by `ms`. Older coins are drawn larger, as if flying towards the player. */
  step(ms: number): void {
    const share = ms / 100;
    this.x += this.vx * share;
    this.y += this.vy * share;
    this.vy += this.ay * share;
    this.passTime += ms;
    this.scale = clamp(this.passTime / 600, 0.6, 1.2);
  }

  get isAlive(): boolean {
    return this.passTime < LIFETIME_MS;
  }
}

const ani_item = frames({ source: COIN_ATLAS, interval: COIN_FRAME_MS, loop: true });
const CollectGoldItemUI = layout('ui.Common.CollectGoldItemUI', { ani_item }, { width: 100, height: 100 });
class CollectGoldItemView extends viewOf(() => CollectGoldItemUI) {
  protected override createChildren(): void {
    this.mouseEnabled = false;
  }
}

const CoinsUI = layout('ui.Common.CoinsUI', { box_view: box() });

/** The base of both coin effects: emits coins one by one and closes when the last has landed. */
abstract class CoinsView<Coin extends object> extends screen(() => CoinsUI) {
  /** The coins in flight, the newest first. */
  readonly items: Coin[] = [];
  /** How many coins have not been emitted yet. */
  private due = 0;

  protected abstract make(): Coin;
  protected abstract recycle(coin: Coin): void;

  protected override createChildren(): void {
    this.mouseEnabled = false;
  }

  /** Emits `count` coins, rounded up, one every `interval` ms. */
  protected send(count: number, interval: number): void {
    this.due = Math.ceil(count);
    checkResNoLoading(COIN_ATLAS, () => {
      if (!this.isOpened) return;
      for (let i = 0; i < this.due; i++) clock.after(i * interval, this, this.add, [], false);
    });
  }

  private add(): void {
    this.due--;
    this.items.unshift(this.make());
  }

  protected land(coin: Coin): void {
    this.items.splice(this.items.indexOf(coin), 1);
    this.recycle(coin);
    if (!this.items.length && !this.due) this.close();
  }

  protected override onClosed(): void {
    for (const coin of this.items.splice(0)) this.recycle(coin);
  }
}

function recycleCoin(coin: CollectGoldItemView): void {
  tweens.stop(coin);
  coin.ani_item.stop();
  PoolManager.recover(coin, undefined, true);
}

/** Flies one spinning coin between two stage positions. The caller's screen must have loaded `COIN_ATLAS`. */
export function flyCoin(from: Point, to: Point, ms: number, landed: () => void): void {
  const { toastLayer } = UIManager;
  const coin = toastLayer.addChild(PoolManager.get(CollectGoldItemView));
  const [start, end] = [toastLayer.fromStage(from), toastLayer.fromStage(to)];
  coin.pos(start.x, start.y).ani_item.play();
  tweens.to(coin, { x: end.x, y: end.y }, ms, 'linear', () => {
    recycleCoin(coin);
    landed();
  });
}

export class SplashView extends CoinsView<SplashItemView> {
  private readonly from = new Point();
  private readonly coins = PoolManager.get(Particles);
  private last = 0;

  /** Starts the fountain at a stage position. */
  showGold(num: number, x = 0, y = 0): void {
    this.open(UIManager.toastLayer);
    this.box_view.addChild(this.coins);
    this.box_view.fromStage(this.from.set(x, y));
    this.last = clock.now;
    this.coins.makeRoom(Math.ceil(num));
    clock.eachFrame(this, this.advance);
    this.send(num, FOUNTAIN_INTERVAL_MS);
  }

  protected override make(): SplashItemView {
    return PoolManager.get(SplashItemView).start(this.from);
  }

  protected override recycle(coin: SplashItemView): void {
    PoolManager.recover(coin);
  }

  protected override onClosed(): void {
    super.onClosed();
    this.coins.show([]);
    PoolManager.recover(this.coins, undefined, true);
  }

  private advance(): void {
    const ms = clock.now - this.last;
    this.last = clock.now;
    for (let i = this.items.length - 1; i >= 0; i--) {
      const coin = this.items[i]!;
      if (coin.isAlive) coin.step(ms);
      else this.land(coin);
    }
    const pictures = findPictures(COIN_ATLAS);
    // Without the file, the coins are not seen, but the view still closes in time.
    if (!pictures) return;
    for (const coin of this.items)
      coin.picture = pictures[Math.floor(coin.passTime / COIN_FRAME_MS) % pictures.length]!;
    this.coins.show(this.items);
  }
}

export class CollectGoldView extends CoinsView<CollectGoldItemView> {
  private readonly from = new Point();
  private readonly to = new Point();

  /** Starts the stream between two stage positions. */
  showGold(num: number, from: Point, to: Point, parent?: Node): void {
    this.open(parent);
    this.box_view.fromStage(this.from.copy(from));
    this.box_view.fromStage(this.to.copy(to));
    this.send(num, STREAM_INTERVAL_MS);
  }

  protected override make(): CollectGoldItemView {
    const coin = this.box_view.addChild(PoolManager.get(CollectGoldItemView)).pos(this.from.x, this.from.y);
    coin.ani_item.play();
    tweens.to(coin, { x: this.to.x, y: this.to.y }, LIFETIME_MS, 'linear', () => this.land(coin));
    return coin;
  }

  protected override recycle(coin: CollectGoldItemView): void {
    recycleCoin(coin);
  }
}
