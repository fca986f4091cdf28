// The short-lived pictures of a fight come from a pool, are advanced by their owner's list, and return to the pool.
import { Node } from '../../engine/display/node.ts';
import { PoolManager } from '../widgets/PoolManager.ts';

export abstract class BattleEffect extends Node {
  isAlive = false;
  /** The ms for which the effect has been shown, and after which it ends. */
  protected passTime = 0;
  protected lifeTime = 0;

  /** One step of the effect while it is shown. */
  protected abstract process(deltaTime: number): void;
  protected abstract cleanUp(): void;

  protected begin(lifeTime: number): void {
    this.isAlive = true;
    this.passTime = 0;
    this.lifeTime = lifeTime;
  }

  update(deltaTime: number): void {
    if (!this.isAlive || !this.parent) return;
    this.passTime += deltaTime;
    this.process(deltaTime);
    if (this.passTime >= this.lifeTime) this.recover();
  }

  /** Ends the effect at once. Its owner must drop it, for its next user may take it from the pool at any time. */
  recover(): void {
    if (!this.isAlive) return;
    this.isAlive = false;
    this.cleanUp();
    if (!this.destroyed) PoolManager.recover(this, undefined, true);
  }
}

/** Effects that run on one clock. The list owns them until they end. */
export class EffectList<E extends BattleEffect = BattleEffect> {
  private readonly effects: E[] = [];

  add(effect: E): void {
    this.effects.push(effect);
  }

  some(test: (effect: E) => boolean): boolean {
    return this.effects.some(test);
  }

  update(deltaTime: number): void {
    for (let i = this.effects.length - 1; i >= 0; i--) {
      const effect = this.effects[i]!;
      effect.update(deltaTime);
      if (!effect.isAlive) this.effects.splice(i, 1);
    }
  }

  /** Ends the effects that pass the test, or all of them. */
  end(test?: (effect: E) => boolean): void {
    for (let i = this.effects.length - 1; i >= 0; i--) {
      if (!test || test(this.effects[i]!)) this.effects.splice(i, 1)[0]!.recover();
    }
  }
}
