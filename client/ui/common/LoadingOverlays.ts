// Overlays that block input while the game waits for the server or for a screen's files.
import { GameTool } from '../../app/GameTool.ts';
import { clock } from '../../engine/core/clock.ts';
import { box, frames, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { screen } from '../Screen.ts';
import { UIManager } from '../UIManager.ts';
import { onColor, shade } from './styles.ts';

/** The overlay blocks input at once, but becomes visible only after this delay. */
const APPEAR_DELAY_MS = 1000;
/** The busy overlay stops waiting for a reply after this time. */
const TIMEOUT_MS = 20_000;

/** The layout of a running cat with a caption below it. */
export const runner = (text = '') =>
  box(
    { width: 170, height: 170, centerX: 0, centerY: 0 },
    {
      ani_run: frames({
        source: 'res/atlas/res/loadingmini.atlas',
        interval: 200,
        loop: true,
        autoPlay: true,
        centerX: 0,
        centerY: -24,
      }),
      lab_content: label({ text, ...onColor(26), centerX: 0, bottom: 0 }),
    },
  );

const LoadingMiniUI = layout('ui.Common.LoadingMiniUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_content: runner('玩命加载中...'),
});

/** The small loading overlay, which shows progress as a percentage. */
export class LoadingMiniView extends screen(() => LoadingMiniUI)<{ content?: string }> {
  protected override createChildren(): void {
    this.mouseEnabled = true;
    this.alpha = 0;
    clock.after(APPEAR_DELAY_MS, this, this.appear);
  }

  protected override onOpened(): void {
    this.onParams();
  }

  override onParams(): void {
    const { content } = this.params;
    if (content) this.lab_content.text = content;
    else GameTool.log('SimpleLoadingView Warning');
  }

  setProgress(share: number): void {
    this.lab_content.text = `${this.params.content ?? ''}${Math.round(share * 100)}%`;
  }

  private appear(): void {
    this.alpha = 1;
  }
}

/** The busy overlay, shown and hidden by `toggleSimpleLoading`. */
export class SimpleLoadingView extends LoadingMiniView {
  protected override createChildren(): void {
    super.createChildren();
    clock.after(TIMEOUT_MS, this, this.giveUp);
  }

  private giveUp(): void {
    UIManager.toggleSimpleLoading(false);
  }
}
