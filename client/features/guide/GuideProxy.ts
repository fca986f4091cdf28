import { FeatureProxy } from '../../app/feature.ts';
import type { Callback } from '../../engine/core/handler.ts';
import type { Node } from '../../engine/display/node.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** A control to which a step of the tutorial points. */
export interface GuideTarget {
  /** Replaces the control's normal action during the step. */
  readonly handler?: Callback;
  /** The step does not start right after the previous one, but waits until the player reaches this control. */
  readonly needWait?: boolean;
  readonly isAvailable?: () => boolean;
}

/** The tutorial. It is off, and points at nothing; the screens tell it already where its steps would point. */
export class GuideProxy extends FeatureProxy {
  static override readonly NAME = 'GuideProxy';

  /** The player has signed in: opens the first screen. After a lost line the game goes on where it was. */
  initFirst(): void {
    if (!UIManager.has('MainView')) UIManager.startup('MainView');
  }

  registerGuide(_module: number, _step: number, _control: Node, _target?: GuideTarget): void {}

  /** Goes on with a step that waits for the player to come by. */
  startNormalGuide(): void {}

  completeCurrGuide(_autoStart = false): void {}

  /** A hint at a control outside of all steps. The player may pass it over. */
  startupSpecialGuide(_control: Node, _text?: string, _handler?: Callback): void {}
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    GuideProxy: GuideProxy;
  }
}
