import { GameTool } from '../../app/GameTool.ts';
import { clock } from '../../engine/core/clock.ts';
import { call, Handler } from '../../engine/core/handler.ts';
import { loader } from '../../engine/load/loader.ts';
import type { Screen } from '../Screen.ts';
import { ScreenMediator } from '../ScreenMediator.ts';
import type { LoadingInfo } from '../UIManager.ts';

export type LoadingOverlay = Screen<{ loadingInfo?: LoadingInfo }> & { setProgress(share: number): void };

/** Loads the files in its view's `loadingInfo`, shows the progress, and then closes the view. */
export class LoadingViewMediator<V extends LoadingOverlay = LoadingOverlay> extends ScreenMediator<V> {
  private hasAll = false;

  override onRegister(): void {
    this.show(0);
    super.onRegister();
    clock.afterFrames(1, this.view, this.load.bind(this));
  }

  override onRemove(): void {
    const { loadingInfo } = this.view.params;
    super.onRemove();
    call(loadingInfo?.complete, this.hasAll);
  }

  /** The part of the progress bar that the load fills. It starts at 40% so that the wait feels shorter. */
  protected get range(): readonly [from: number, to: number] {
    return [0.4, 1];
  }

  protected load(): void {
    const { view } = this;
    const { url = [] } = view.params.loadingInfo ?? {};
    GameTool.log('Loading:', url);
    loader.load(url, new Handler(view, this.finish.bind(this)), new Handler(view, this.show.bind(this)));
  }

  protected show(share: number): void {
    const [from, to] = this.range;
    const shown = from + (to - from) * share;
    this.view.setProgress(shown);
    call(this.view.params.loadingInfo?.progress, shown);
  }

  protected finish(all: boolean): void {
    this.hasAll = all;
    this.facade.removeMediator(this.mediatorName);
  }
}
