// What covers the game while it waits: for the server, or for the pictures of a screen.
import { clock } from '../../engine/core/clock.ts';
import { box, frames, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { screen } from '../Screen.ts';
import { UIManager } from '../UIManager.ts';
import { onColor, shade } from './styles.ts';

/** Short waits show nothing, but taps do nothing meanwhile. */
const PATIENCE = 1000;
/** An answer that hasn't come by then is lost. */
const LOST = 20_000;

/** A cat that runs, and what it runs for. */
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

export const LoadingMiniUI = layout('ui.Common.LoadingMiniUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_content: runner('玩命加载中...'),
});

/** Shows how far a load has come. */
export class LoadingMiniView extends screen(() => LoadingMiniUI)<{ content?: string }> {
  protected override createChildren(): void {
    this.mouseEnabled = true;
    this.alpha = 0;
    clock.after(PATIENCE, this, this.appear);
  }

  protected override onOpened(): void {
    this.onParams();
  }

  override onParams(): void {
    const { content } = this.params;
    if (content) this.lab_content.text = content;
  }

  setProgress(share: number): void {
    this.lab_content.text = `${this.params.content ?? ''}${Math.round(share * 100)}%`;
  }

  private appear(): void {
    this.alpha = 1;
  }
}

/** Up for as long as anyone waits: see `toggleSimpleLoading`. */
export class SimpleLoadingView extends LoadingMiniView {
  protected override createChildren(): void {
    super.createChildren();
    clock.after(LOST, this, this.giveUp);
  }

  private giveUp(): void {
    UIManager.toggleSimpleLoading(false);
  }
}
