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

/** The tutorial's model. It does nothing yet, but screens already register the controls that its steps point at. */
export class GuideProxy extends FeatureProxy {
  static override readonly NAME = 'GuideProxy';

  /** Opens the main screen after a sign-in. After a reconnect the screens stay as they are. */
  initFirst(): void {
    if (!UIManager.has('MainView')) UIManager.startup('MainView');
  }

  registerGuide(_module: number, _step: number, _control: Node, _target?: GuideTarget): void {}

  /** Drops the steps and the pending hint of a control, as when a list reuses its cell. */
  unregisterGuide(_control: Node): void {}

  /** Resumes a step that is waiting for the player to reach its control. */
  startNormalGuide(): void {}

  hasFinishGuide(_module: number): boolean {
    return true;
  }

  completeCurrGuide(_autoStart = false): void {}

  /** Points at a control outside the tutorial's steps. The player may ignore the hint. */
  startupSpecialGuide(_control: Node, _text?: string, _handler?: Callback): void {}
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    GuideProxy: GuideProxy;
  }
}
