// The full-screen loader. Before a sign-in, the first part of its bar is the core files and the rest is the main
// screen's.

import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { APP_NOTIFY } from '../../app/notifications.ts';
import { clock } from '../../engine/core/clock.ts';
import { tweens } from '../../engine/core/tween.ts';
import { warmUpEffects } from '../../engine/display/warm-up.ts';
import { box, frames, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { loader, loadManifest } from '../../engine/load/loader.ts';
import { coreFiles } from '../../startup/core-files.ts';
import { LoadingViewMediator } from '../../ui/common/LoadingViewMediator.ts';
import { onColor } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { AlertInfoType, type LoadingInfo, UIManager } from '../../ui/UIManager.ts';
import { maskProgress } from '../../ui/widgets/controls.ts';
import { leaveCover, takeCover } from './Cover.ts';

/** The screen becomes visible only after this delay, so that short loads do not flash it. */
const APPEAR_DELAY_MS = 100;
/** How long the bar takes to move to a new value. */
const BAR_TWEEN_MS = 200;
/** The most missing files that the retry alert lists by name. */
const MAX_LISTED_FILES = 3;

const runFrames = Array.from({ length: 4 }, (_, i) => `res/loading/jingyu-idle_${i + 1}.png`);

const LoadingUI = layout('ui.Login.LoadingUI', {
  box_scene: box(
    { width: 720, height: 1280, centerX: 0, centerY: 0 },
    {
      img_frame: image(
        { skin: 'res/loading/loading.png', centerX: 0, y: 1010 },
        {
          progress_loading: maskProgress({ skin: 'res/loading/loading-1.png', x: 10, y: 8 }),
          box_ani: frames({
            source: runFrames,
            interval: 200,
            loop: true,
            autoPlay: true,
            anchorX: 0.5,
            anchorY: 1,
            y: 8,
          }),
        },
      ),
      lab_progress: label({ text: '0%', ...onColor(30), centerX: 0, y: 1072 }),
      lab_advice: label({
        text: '抵制不良游戏，拒绝盗版游戏。 注意自我保护，谨慎受骗上当。\n适度游戏益脑，沉迷游戏防身。 合理安排时间，享受健康生活。',
        ...onColor(20),
        align: 'center',
        leading: 8,
        centerX: 0,
        y: 1136,
      }),
      img_maker: image({ skin: 'res/loading/ombrelle logo.png', centerX: 0, y: 1206 }),
    },
  ),
});

export class LoadingView extends screen(() => LoadingUI)<{ loadingInfo?: LoadingInfo; needConnect?: boolean }> {
  protected override createChildren(): void {
    this.mouseEnabled = true;
    this.alpha = 0;
    this.progress_loading.value = 0;
    this.progress_loading.changeHandler = value => this.showValue(value);
    clock.after(APPEAR_DELAY_MS, this, this.appear);
  }

  setProgress(value: number): void {
    tweens.stop(this.progress_loading);
    tweens.to(this.progress_loading, { value }, BAR_TWEEN_MS);
  }

  protected override onClosed(): void {
    leaveCover(this);
  }

  private appear(): void {
    this.alpha = 1;
    takeCover(this);
  }

  private showValue(value: number): void {
    const { progress_loading } = this;
    this.box_ani.x = progress_loading.x + progress_loading.width * value;
    // The epsilon makes up for floating-point error: 0.29 * 100 is slightly less than 29.
    this.lab_progress.text = `${Math.floor(value * 100 + 1e-6)}%`;
  }
}

/**
 * With `needConnect`, loads the schema and tables, starts the game, and stays open until the main screen replaces it.
 */
export class GameLoadingMediator extends LoadingViewMediator<LoadingView> {
  protected override get range(): readonly [number, number] {
    return this.view.params.needConnect ? [0, 0.4] : super.range;
  }

  protected override load(): void {
    if (this.view.params.needConnect) void this.loadGame();
    else super.load();
  }

  private async loadGame(): Promise<void> {
    if (!GameTool.DisableRev) await loadManifest('res/manifest.json');
    if (this.view.destroyed) return;
    super.load();
    warmUpEffects();
  }

  protected override finish(all: boolean): void {
    if (!this.view.params.needConnect) {
      super.finish(all);
      return;
    }
    const missing = coreFiles().filter(({ url }) => !loader.has(url));
    if (missing.length) this.offerRetry(missing.map(({ url }) => url.slice(url.lastIndexOf('/') + 1)));
    else this.sendNotification(APP_NOTIFY.CORE_STARTUP);
  }

  private offerRetry(missing: readonly string[]): void {
    const names = missing.slice(0, MAX_LISTED_FILES).join('、');
    const more = missing.length > MAX_LISTED_FILES ? `等${missing.length}份` : '';
    UIManager.showAlert(
      `这些资料没有送到：\n${names}${more}\n点确定再试一次，点取消返回登录。`,
      () => this.load(),
      '网络丢咯',
      AlertInfoType.CANCEL_CONFIRM,
      () => GameData.AppProxy.back2Login(),
    );
  }
}
