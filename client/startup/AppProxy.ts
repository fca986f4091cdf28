// The game loop. Splits each engine frame into SECOND_LOOP ticks and short FRAME_LOOP steps, and runs the frame timers
// by those steps. Also holds the launch parameters and the return to the sign-in screen.

import { GameData } from '../app/GameData.ts';
import { APP_NOTIFY } from '../app/notifications.ts';
import { clock } from '../engine/core/clock.ts';
import type { Handler } from '../engine/core/handler.ts';
import { guard } from '../engine/core/log.ts';
import { BaseProxy } from '../facade/facade.ts';
import { forgetSession } from '../net/credential.ts';
import { SocketManager } from '../net/SocketManager.ts';
import { UIManager } from '../ui/UIManager.ts';
import { applyLaunchSettings, readLaunchParams } from './launch.ts';
import { leaveGame } from './start-up.ts';

/** Battles and effects advance in steps of at most this many ms, whatever the frame rate. */
const MAX_STEP_MS = 20;
/** After a pause, at most this much time is caught up in steps, and at most `MAX_CATCH_UP_SECONDS` in ticks. */
const MAX_CATCH_UP_MS = 1000;
const MAX_CATCH_UP_SECONDS = 60;

const SIGN_OUT_LOCK_MS = 1000;

export class AppProxy extends BaseProxy {
  static override readonly NAME = 'AppProxy';
  private lastTime = 0;
  private untilSecond = 0;
  /** The total length of all steps so far, in ms. */
  private frameTime = 0;
  /** Handlers by their due time, in the order in which those times were first set. */
  private readonly frameTimers = new Map<number, Handler[]>();
  private urlParams: Readonly<Record<string, string>> = {};

  override onRegister(): void {
    this.urlParams = readLaunchParams();
    applyLaunchSettings(this.urlParams);
    clock.eachFrame(this, this.update);
  }

  /** A launch parameter, from the URL or the platform's runtime. */
  getURLParam(key: string): string | undefined {
    return this.urlParams[key];
  }

  private update(): void {
    const elapsed = clock.now - this.lastTime;
    const isFirst = !this.lastTime;
    this.lastTime = clock.now;
    if (isFirst) return;

    this.untilSecond += elapsed;
    const seconds = Math.floor(this.untilSecond / 1000);
    this.untilSecond -= seconds * 1000;
    for (let i = 0; i < Math.min(seconds, MAX_CATCH_UP_SECONDS); i++) this.sendNotification(APP_NOTIFY.SECOND_LOOP);

    for (let left = Math.min(elapsed, MAX_CATCH_UP_MS); left > 0; left -= MAX_STEP_MS) {
      this.step(Math.min(left, MAX_STEP_MS));
    }
  }

  private step(length: number): void {
    UIManager.updateNumberChange(length);
    UIManager.updateTypeWriteEffect(length);
    this.sendNotification(APP_NOTIFY.FRAME_LOOP, length);
    this.frameTime += length;
    if (this.frameTimers.size) this.runFrameTimers();
  }

  /** Runs the handler once, after `delay` ms of simulation steps. */
  setFrameTimer(delay: number, handler: Handler): void {
    const due = this.frameTime + delay;
    this.frameTimers.set(due, [...(this.frameTimers.get(due) ?? []), handler]);
  }

  clearFrameTimer(owner: object): void {
    for (const [due, handlers] of this.frameTimers)
      this.frameTimers.set(
        due,
        handlers.filter(handler => handler.owner !== owner),
      );
  }

  /** Of the times that fall due in one step, the one set last runs first. */
  private runFrameTimers(): void {
    for (const due of [...this.frameTimers.keys()].reverse()) {
      if (due > this.frameTime) continue;
      // A handler may set or clear timers, so the list is looked up each time.
      const next = () => this.frameTimers.get(due)!.shift();
      for (let handler = next(); handler; handler = next()) guard(() => handler.run());
      this.frameTimers.delete(due);
    }
  }

  back2Login(): void {
    SocketManager.resetAll();
    forgetSession();
    leaveGame();
    UIManager.abandonLayers([
      UIManager.adventureLayer,
      UIManager.secondLayer,
      UIManager.mainLayer,
      UIManager.menuLayer,
      UIManager.thirdLayer,
      UIManager.battleFieldLayer,
      UIManager.loadingLayer,
      UIManager.guideLayer,
      UIManager.alertLayer,
      UIManager.toastLayer,
    ]);
    GameData.SoundProxy.stopMusic();
    UIManager.guideLayer.mouseEnabled = false;
    // Block input for a moment, so that a tap meant for the closed screens does not hit the sign-in screen.
    UIManager.lockInteractionFor(SIGN_OUT_LOCK_MS);
    UIManager.startup('LoginView');
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    AppProxy: AppProxy;
  }
}
