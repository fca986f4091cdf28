/*
 * Fills a card with a duel opponent's name, level, power, VIP rank and avatar, and swings it into
 * view. The same card can be shown again and again: show first ends a fade that hide may have left
 * running and resets what the tweens changed. Long texts are shrunk to fit instead of being cut.
 */
import { tweens } from '../../engine/core/tween.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { BattleCampInfo } from '../../model/BattleInfo.ts';
import { AvatarUI } from '../../ui/common/AvatarUI.ts';
import { onPaper } from '../../ui/common/styles.ts';
import { formatNum2Str } from '../../ui/numbers.ts';

const MAX_NAME_WIDTH_PX = 130;
const MAX_POWER_WIDTH_PX = 90;
const SWING_MS = 830;
const FADE_MS = 500;

const DuelCardUI = layout(
  'ui.Adventure.DuelCardUI',
  {
    img_card: image({ skin: 'res/adventure/maoxianbiwu.png' }),
    img_badge: image({ skin: 'res/adventure/maoxianbiwu11.png', x: -22, y: -26 }),
    box_avatar: view(() => AvatarUI, { x: 20, y: 18, scaleX: 0.43, scaleY: 0.43 }),
    lab_name: label({ ...onPaper(24), x: 112, centerY: -22 }),
    lab_vip: label({ font: 'vip-export', fontSize: 22, right: 24, centerY: -22 }),
    lab_lv: label({ font: 'mingci1', fontSize: 22, x: 110, centerY: 16 }),
    img_fighting: image({ skin: 'res/common/txt/zhan.png', x: 184, centerY: 16, scaleX: 0.5, scaleY: 0.5 }),
    lab_fighting: label({ font: 'zhandouli-1-export', fontSize: 24, x: 214, centerY: 16 }),
  },
  { width: 330, height: 128 },
);

/** Who the opponent of a duel is. */
export class DuelCardView extends viewOf(() => DuelCardUI) {
  show(camp: BattleCampInfo): void {
    this.lab_name.text = camp.cmderName;
    // Shrinks only: a name 200 px wide gets 130 / 200 = 0.65, a shorter one keeps scale 1. The
    // text must be set first, since the width depends on it.
    this.lab_name.scale(Math.min(1, MAX_NAME_WIDTH_PX / this.lab_name.width));
    this.lab_lv.text = `LV ${camp.cmderLv}`;
    this.lab_fighting.text = formatNum2Str(camp.cmderCombat);
    this.lab_fighting.scale(Math.min(1, MAX_POWER_WIDTH_PX / this.lab_fighting.width));
    this.lab_vip.text = camp.vip ? `VIP${camp.vip}` : '';
    camp.setAvatar(this.box_avatar.img_avatar);
    // Without this, a fade from hide would go on and take away the card that is just being shown.
    tweens.stop(this);
    Object.assign(this, { visible: true, alpha: 1, rotation: 0 });
    tweens.from<DuelCardView>(this, { rotation: -30 }, SWING_MS, 'elasticOut');
  }

  hide(): void {
    // The visible flag is part of the tween's goals, because switching it off here would leave no
    // fade to see.
    tweens.to<DuelCardView>(this, { alpha: 0, visible: false }, FADE_MS);
  }
}
