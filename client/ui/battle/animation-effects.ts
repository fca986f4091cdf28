// The frame animations of a fight: wind-ups, missiles, blows and hits on the effect layer, and buffs on their bearers.
import { GameTool } from '../../app/GameTool.ts';
import { FrameAnimation } from '../../engine/anim/frame-animation.ts';
import { Point } from '../../engine/core/geometry.ts';
import type { Node } from '../../engine/display/node.ts';
import { loader } from '../../engine/load/loader.ts';
import { UIManager } from '../UIManager.ts';
import { BattleEffect } from './BattleEffect.ts';

/** The `time` of an animation that loops until its owner ends it. */
export const FOREVER = -1;
/** An animation that plays once ends after this long even if its pictures never come. */
const PLAY_ONCE_LIMIT_MS = 2000;

export interface AnimationOptions {
  /** 0 plays the animation once; `FOREVER` or a number of ms loops it. */
  readonly time?: number;
  /** The ms before it plays and moves. A looping one fades in meanwhile. */
  readonly preActTime?: number;
  /** The real ms that each frame lasts. */
  readonly intervalTime?: number;
  readonly scale?: number;
  /** Animations are drawn for a target on the right, and mirrored for one on the left. */
  readonly isMirrored?: boolean;
}

abstract class AnimationEffect extends BattleEffect {
  private readonly ani_skill = this.addChild(Object.assign(new FrameAnimation(), { anchorX: 0.5, anchorY: 0.5 }));
  private preActTime = 0;
  private hasStarted = false;
  private isLoop = false;
  protected readonly velocity = new Point();

  constructor() {
    super();
    this.ani_skill.on('complete', this, () => {
      this.lifeTime = 0;
    });
  }

  protected open(parent: Node, aniSkin: string, at: Point, options: AnimationOptions): void {
    const { time = 0, preActTime = 0, intervalTime = 0, scale = 1, isMirrored } = options;
    if (!loader.has(aniSkin)) GameTool.error('[Missing aniSkin]', aniSkin);
    this.begin(time === FOREVER ? Number.POSITIVE_INFINITY : time || PLAY_ONCE_LIMIT_MS);
    this.preActTime = preActTime;
    this.isLoop = time !== 0;
    this.hasStarted = false;
    this.velocity.set(0, 0);
    this.alpha = this.rotation = 0;
    this.pos(at.x, at.y).scale(isMirrored ? -scale : scale, scale);
    this.ani_skill.interval = intervalTime;
    this.ani_skill.source = aniSkin;
    if (this.isLoop) this.play();
    parent.addChild(this);
  }

  protected override process(deltaTime: number): void {
    const activeMs = this.passTime - this.preActTime;
    if (activeMs < 0) {
      if (this.isLoop) this.alpha = this.passTime / this.preActTime;
      return;
    }
    if (!this.hasStarted) this.play();
    this.alpha = 1;
    const { x, y } = this.velocity;
    const movedMs = Math.min(deltaTime, activeMs);
    if (x || y) this.pos(this.x + x * movedMs, this.y + y * movedMs);
  }

  protected override cleanUp(): void {
    if (!this.destroyed) this.ani_skill.clear();
  }

  private play(): void {
    this.hasStarted = true;
    this.ani_skill.play(0, this.isLoop);
  }
}

export class BattleAttackEffect extends AnimationEffect {
  /** Plays at a point of the stage. With an `end` it flies there, turned so that its top points the way. */
  init(aniSkin: string, start: Point, options: AnimationOptions & { readonly end?: Point } = {}): this {
    const { end = start, time = 0, preActTime = 0 } = options;
    const [dx, dy] = [end.x - start.x, end.y - start.y];
    const layer = UIManager.battleSkillEffectLayer;
    this.open(layer, aniSkin, layer.fromStage(new Point().copy(start)), options);
    if (dx) this.rotation = 90 + (Math.atan2(dy, dx) * 180) / Math.PI;
    const flightMs = time - preActTime;
    if (flightMs > 0) this.velocity.set(dx / flightMs, dy / flightMs);
    return this;
  }
}

export class BattleBuffEffect extends AnimationEffect {
  buffID = 0;
  dstPos = 0;

  /** Plays at a point in the bearer's own coordinates, and moves with the bearer. */
  init(bearer: Node, aniSkin: string, at: Point, options: AnimationOptions): this {
    this.open(bearer, aniSkin, at, options);
    return this;
  }
}
