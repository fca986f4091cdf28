// The scene transition: two clouds close over the screen, the scene changes behind them, and they open again.
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { clock } from '../../engine/core/clock.ts';
import { type Callback, call, Handler } from '../../engine/core/handler.ts';
import { stage } from '../../engine/display/stage.ts';
import { box, image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { loader } from '../../engine/load/loader.ts';
import { screen } from '../Screen.ts';
import { type LoadingInfo, UIManager } from '../UIManager.ts';
import { runner } from './LoadingOverlays.ts';

/** How long the clouds stay closed once the scene may change. */
const STAY_CLOSED_MS = 200;
/** Loading starts only after the clouds have closed, so that it cannot make their animation stutter. */
const LOAD_DELAY_MS = 500;
/** A load that takes longer than this shows its progress. */
const PROGRESS_DELAY_MS = 500;
/** The scene changes after this time even if the cloud animation never finishes. */
const FALLBACK_MS = 2000;

const cloud = { skin: 'res/scenebg/yun.png', width: 1200, height: 1800 };

const SwitchSceneUI = layout(
  'ui.Common.SwitchSceneUI',
  {
    box_clouds: box(
      { width: 1095, height: 1562, centerX: 0, centerY: 0 },
      {
        img_left: image({ ...cloud, x: -886, y: -119 }),
        img_right: image({ ...cloud, x: 1990, y: 1681, scaleX: -1, scaleY: -1 }),
      },
    ),
    box_content: runner(),
  },
  {
    timelines: {
      openAni: { fps: 60, keys: { img_left: { x: { 0: -886, 10: -151 } }, img_right: { x: { 0: 1990, 10: 1388 } } } },
    },
  },
);

abstract class Curtain<Params extends object = object> extends screen(() => SwitchSceneUI)<Params> {
  protected abstract covered(): void;

  protected override onOpened(): void {
    this.mouseEnabled = true;
    this.box_content.visible = false;
    this.openAni.once('complete', this, this.covered);
    this.openAni.play();
  }

  protected reveal(): void {
    // The clouds open only once the scene behind them can be drawn.
    if (stage.isKeepingFrame) {
      clock.afterFrames(1, this, this.reveal);
      return;
    }
    this.openAni.removeAllListeners();
    this.openAni.once('complete', this, () => UIManager.shutdown(this));
    this.openAni.playBack();
  }

  protected override onClosed(): void {
    GameData.facade.sendNotification(EnumCoreNotify.StartNormalGuide);
  }
}

/** Callbacks to run once the clouds have closed. Any that are added after that get a second curtain. */
const switchHandlers: Callback[] = [];

export class SwitchSceneView extends Curtain<{ switchHandler?: Callback | null }> {
  /** True once the clouds start to open. A curtain that is closed earlier, by a sign-out, drops its callbacks. */
  private isDone = false;

  /** Queues the caller's `switchHandler`, and cancels the opening if a curtain is already showing. */
  static join(params: { switchHandler?: Callback | null } | null | undefined): false | undefined {
    if (params?.switchHandler) switchHandlers.push(params.switchHandler);
    return UIManager.has('SwitchSceneView') ? false : undefined;
  }

  protected override onOpened(): void {
    super.onOpened();
    clock.after(FALLBACK_MS, this, this.covered);
  }

  protected override covered(): void {
    clock.cancel(this, this.covered);
    for (const step of switchHandlers.splice(0)) call(step);
    clock.after(STAY_CLOSED_MS, this, this.reveal);
  }

  protected override reveal(): void {
    this.isDone = true;
    super.reveal();
  }

  protected override onClosed(): void {
    super.onClosed();
    if (!this.isDone) switchHandlers.length = 0;
    else if (switchHandlers.length) UIManager.startup('SwitchSceneView');
  }
}

declare module '../UIManager.ts' {
  interface Screens {
    SwitchSceneView: { switchHandler?: Callback | null };
  }
}

/** A curtain that stays closed while a scene's files load, and then opens on the scene. */
export class SwitchSceneLoadingView extends Curtain<{ loadingInfo?: LoadingInfo }> {
  private isCovered = false;
  private hasAll = false;
  private isChanged = false;

  protected override onOpened(): void {
    super.onOpened();
    this.setProgress(0);
    clock.after(LOAD_DELAY_MS, this, this.load);
  }

  setProgress(share: number): void {
    this.lab_content.text = `喵喵全速前进中，请耐心等候...${Math.round(share * 100)}%`;
    call(this.params.loadingInfo?.progress, share);
  }

  protected override covered(): void {
    this.isCovered = true;
    clock.after(PROGRESS_DELAY_MS, this, this.showProgress);
    this.checkShutDown();
  }

  private load(): void {
    const { url = [] } = this.params.loadingInfo ?? {};
    loader.load(url, new Handler(this, this.loaded), new Handler(this, this.setProgress));
  }

  private loaded(): void {
    this.hasAll = true;
    this.checkShutDown();
  }

  private showProgress(): void {
    this.box_content.visible = true;
  }

  private checkShutDown(): void {
    if (!this.isCovered || !this.hasAll) return;
    clock.cancel(this, this.showProgress);
    this.box_content.visible = false;
    clock.after(STAY_CLOSED_MS, this, this.changeScene);
  }

  private changeScene(): void {
    this.isChanged = true;
    call(this.params.loadingInfo?.complete, true);
    this.reveal();
  }

  protected override onClosed(): void {
    super.onClosed();
    // Report the aborted load, so that the caller releases the files that did load.
    if (!this.isChanged) call(this.params.loadingInfo?.complete, false);
  }
}
