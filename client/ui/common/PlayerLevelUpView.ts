/*
 * Plays a banner once over the screen and then closes itself: a timeline drives the fade and
 * decides when the screen ends, while a separate tween adds the pop at the start.
 */
import { GameData } from '../../app/GameData.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { screen } from '../Screen.ts';

const POP_MS = 400;

/**
 * At 24 frames a second, the banner fades in by frame 12 (0.5 s), holds until frame 36 (1.5 s) and
 * is gone at frame 48 (2 s).
 */
const PlayerLevelUpUI = layout(
  'ui.Common.PlayerLevelUpUI',
  {
    box_view: box(
      {},
      {
        box_banner: image(
          { skin: 'res/common/bg/shengjiqingzhu.png', centerX: 0, centerY: -359, anchorX: 0.5, anchorY: 0.5 },
          {
            row_words: row(
              { centerX: 0, centerY: -2, gap: 6, align: 'middle' },
              {
                img_before: image({ skin: 'res/common/txt/tishengzhi.png' }),
                lab_playerLv: label({ font: '7-export', fontSize: 66 }),
                img_after: image({ skin: 'res/common/txt/ji.png' }),
              },
            ),
          },
        ),
      },
    ),
  },
  {
    timelines: { levelUpAni: { fps: 24, keys: { box_banner: { alpha: { 0: 0, 12: 1, 36: 1, 48: 0 } } } } },
  },
);

/** The banner that shows the player's new level for two seconds. */
export class PlayerLevelUpView extends screen(() => PlayerLevelUpUI) {
  protected override onOpened(): void {
    this.mouseEnabled = false;
    this.lab_playerLv.text = `${GameData.UserProxy.userInfo.lv}`;
    this.levelUpAni.once('complete', this, () => this.close());
    this.levelUpAni.play();
    // Grows from 60% to full size within the half-second fade-in; the timeline touches only alpha,
    // so the two don't conflict.
    tweens.from(this.box_banner, { scaleX: 0.6, scaleY: 0.6 }, POP_MS, 'backOut');
  }
}
