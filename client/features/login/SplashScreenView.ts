// The splash pictures that a native app shows, one after another on white, before the sign-in screen.
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { type Callback, call } from '../../engine/core/handler.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';

const FADE_MS = 250;
const SHOWN_MS = 1500;

const SplashScreenUI = layout('ui.Login.SplashScreenUI', {
  box_white: box({ fill: true, mouseEnabled: true }),
  img_splash: image({ centerX: 0, centerY: 0 }),
});

interface Params {
  /** Called as the last picture fades, so that the sign-in can start behind it. */
  switchHandler?: Callback | null;
  splashSkins?: readonly string[];
}

export class SplashScreenView extends screen(() => SplashScreenUI)<Params> {
  private pictures: string[] = [];

  protected override createChildren(): void {
    this.img_splash.on('loaded', this, this.cover);
  }

  protected override onOpened(): void {
    this.pictures = [...(this.params.splashSkins ?? [ResManifest.splashScreen])];
    this.next();
  }

  protected override onResize(): void {
    const { box_white, width, height } = this;
    box_white.graphics.clear().rect(0, 0, width, height).fill(0xffffff);
  }

  /** Scales the picture to cover the widest and the tallest window. */
  private cover(): void {
    const { img_splash } = this;
    const { maxWidth, maxHeight } = GameData;
    img_splash.scale(Math.max(maxWidth / img_splash.sourceWidth, maxHeight / img_splash.sourceHeight));
  }

  private next(): void {
    const skin = this.pictures.shift();
    if (!skin) {
      UIManager.shutdown(this);
      return;
    }
    this.img_splash.skin = skin;
    this.img_splash.alpha = 0;
    tweens.to(this.img_splash, { alpha: 1 }, FADE_MS);
    clock.after(SHOWN_MS, this, this.fade);
  }

  private fade(): void {
    tweens.to(this.img_splash, { alpha: 0 }, FADE_MS, 'linear', () => this.next());
    if (this.pictures.length) return;
    tweens.to(this.box_white, { alpha: 0 }, FADE_MS);
    call(this.params.switchHandler);
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    SplashScreenView: Params;
  }
}
