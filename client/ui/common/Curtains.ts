// Two clouds that close over the screen while one scene takes the place of another.
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { clock } from '../../engine/core/clock.ts';
import { type Callback, call, Handler } from '../../engine/core/handler.ts';
import { box, image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { loader } from '../../engine/load/loader.ts';
import { screen } from '../Screen.ts';
import { type LoadingInfo, UIManager } from '../UIManager.ts';
import { runner } from './LoadingOverlays.ts';

/** How long the clouds stay closed once the scene may change. */
const CLOSED = 200;
/** The clouds are closed by then, so that nothing stutters while files are read. */
const LOAD_AFTER = 500;
/** A load that takes longer than this shows how far it is. */
const QUICK = 500;
/** Should the clouds get stuck, the scene changes all the same. */
const FALLBACK = 2000;

const cloud = { skin: 'res/scenebg/yun.png', width: 1200, height: 1800 };

export const SwitchSceneUI = layout(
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
    this.openAni.removeAllListeners();
    this.openAni.once('complete', this, () => UIManager.shutdown(this));
    this.openAni.playBack();
  }

  protected override onClosed(): void {
    GameData.facade.sendNotification(EnumCoreNotify.StartNormalGuide);
  }
}

/** What is done behind the clouds. Who asks while they close joins in; who comes later gets a curtain of his own. */
const steps: Callback[] = [];

export class SwitchSceneView extends Curtain<{ switchHandler?: Callback | null }> {
  /** The clouds have opened again: it ends by itself, and isn't cut off by a return to the sign-in screen. */
  private isDone = false;

  /** Stands in for an opening when a curtain is on its way already. */
  static join(params: { switchHandler?: Callback | null } | null | undefined): false | undefined {
    if (params?.switchHandler) steps.push(params.switchHandler);
    return UIManager.has('SwitchSceneView') ? false : undefined;
  }

  protected override onOpened(): void {
    super.onOpened();
    clock.after(FALLBACK, this, this.covered);
  }

  protected override covered(): void {
    clock.cancel(this, this.covered);
    for (const step of steps.splice(0)) call(step);
    clock.after(CLOSED, this, this.reveal);
  }

  protected override reveal(): void {
    this.isDone = true;
    super.reveal();
  }

  protected override onClosed(): void {
    super.onClosed();
    if (!this.isDone) steps.length = 0;
    else if (steps.length) UIManager.startup('SwitchSceneView');
  }
}

declare module '../UIManager.ts' {
  interface Screens {
    SwitchSceneView: { switchHandler?: Callback | null };
  }
}

/** Closes while the pictures of a scene are loaded, and opens on the scene. */
export class SwitchSceneLoadingView extends Curtain<{ loadingInfo?: LoadingInfo }> {
  private isCovered = false;
  private hasAll = false;
  private isChanged = false;

  protected override onOpened(): void {
    super.onOpened();
    this.setProgress(0);
    clock.after(LOAD_AFTER, this, this.load);
  }

  setProgress(share: number): void {
    this.lab_content.text = `喵喵全速前进中，请耐心等候...${Math.round(share * 100)}%`;
    call(this.params.loadingInfo?.progress, share);
  }

  protected override covered(): void {
    this.isCovered = true;
    clock.after(QUICK, this, this.showProgress);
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
    clock.after(CLOSED, this, this.changeScene);
  }

  private changeScene(): void {
    this.isChanged = true;
    call(this.params.loadingInfo?.complete, true);
    this.reveal();
  }

  protected override onClosed(): void {
    super.onClosed();
    // Whoever waits for the end of the load lets go of what it has brought.
    if (!this.isChanged) call(this.params.loadingInfo?.complete, false);
  }
}
