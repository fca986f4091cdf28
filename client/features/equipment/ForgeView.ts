/*
 * Draws a piece on an anvil beside a smith and plays the blow that accompanies a gain of levels.
 * `show` sets the pictures from a template, and `strike` runs the animation on whatever is shown,
 * without touching levels or requests. The glow turns by itself through a looping timeline.
 */
import type { EquipTemplateInfo } from '../../../common/tables/equipment.ts';
import { clock } from '../../engine/core/clock.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { getEquipViewBG, getEquipViewEff, getItemIcon } from '../../ui/res/paths.ts';
import { qualityStars, showQualityStars } from './quality-stars.ts';

const SMITH = { ready: 'res/equip/tiejiang.png', striking: 'res/equip/tiejiang-1.png' };
const STRIKE_MS = 180;
const FLASH_MS = 420;

/**
 * Glow, piece and spark share this centre, so their different sizes stay concentric.
 */
const onPiece = { x: 268, y: 150, anchorX: 0.5, anchorY: 0.5 };

/**
 * Later controls lie over earlier ones: the glow is at the back and the spark in front, invisible
 * at alpha 0 until a strike. The glow turns once in 600 frames, 20 seconds at 30 a second, and 360
 * degrees meets 0 without a jump.
 */
const ForgeUI = layout(
  'ui.Equip.ForgeUI',
  {
    img_equipEffect: image({ ...onPiece, width: 440, height: 440 }),
    img_anvil: image({ skin: 'res/equip/tiezhen.png', x: 268, y: 236, anchorX: 0.5 }),
    box_piece: box(
      { ...onPiece, width: 204, height: 204 },
      {
        img_bg: image({ fill: true }),
        img_equip: image({ width: 164, height: 164, centerX: 0, centerY: -4 }),
        list_step: qualityStars(40, { centerX: 0, bottom: -6 }),
      },
    ),
    img_smith: image({ skin: SMITH.ready, x: 8, y: 110 }),
    img_flash: image({ skin: 'res/equip/huohua.png', ...onPiece, alpha: 0 }),
  },
  {
    width: 390,
    height: 380,
    timelines: { ani_glow: { fps: 30, loop: true, keys: { img_equipEffect: { rotation: { 0: 0, 600: 360 } } } } },
  },
);

/** The piece on its anvil, before the glow of its quality, and the smith who works on it. */
export class ForgeView extends viewOf(() => ForgeUI) {
  show(template: EquipTemplateInfo): void {
    this.img_equipEffect.skin = getEquipViewEff(template.quality);
    this.img_bg.skin = getEquipViewBG(template.quality);
    this.img_equip.skin = getItemIcon(template.icon);
    showQualityStars(this.list_step, template);
  }

  /** The smith strikes, and the piece flashes. */
  strike(): void {
    const { img_smith, img_flash, box_piece } = this;
    img_smith.skin = SMITH.striking;
    // The hammer rises after 180 ms, while the spark is still fading over 420.
    clock.after(STRIKE_MS, this, this.raiseHammer);
    // The spark may simply be stopped, because the next line sets its starting values.
    tweens.stop(img_flash);
    Object.assign(img_flash, { alpha: 1, zoom: 0.8 });
    tweens.to(img_flash, { alpha: 0, zoom: 1.4 }, FLASH_MS);
    // The piece must first reach its resting shape, since the squash below springs back to the
    // scale it finds.
    tweens.complete(box_piece);
    tweens.from(box_piece, { scaleX: 1.15, scaleY: 0.85 }, FLASH_MS, 'backOut');
  }

  private raiseHammer(): void {
    this.img_smith.skin = SMITH.ready;
  }
}
