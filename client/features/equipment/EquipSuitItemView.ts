/*
 * Lays out and fills one cell of the strengthen master's grid: a framed picture, a name and a
 * level bar. `show` takes a piece and the level to measure it against, and chooses between the
 * filled and the vacant look. `bounce` changes no data, it only animates the picture that `show`
 * has set.
 */
import type { EquipState } from '../../../common/rules/player.ts';
import { GameData } from '../../app/GameData.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { rowBackground } from '../../ui/common/bag-rows.ts';
import { onColor, onPaper } from '../../ui/common/styles.ts';
import { getEquipViewBG, getEquipViewEff, getItemIcon, getQualityColorOnPaper } from '../../ui/res/paths.ts';
import { maskProgress } from '../../ui/widgets/controls.ts';

const BOUNCE_MS = 300;
/**
 * Frame, glow and picture share this centre. With the anchor in the middle, the sizes 104 and 84
 * stay concentric.
 */
const onFrame = { x: 68, y: 68, anchorX: 0.5, anchorY: 0.5 };

const EquipSuitItemUI = layout(
  'ui.Equip.EquipSuitItemUI',
  {
    img_card: rowBackground(),
    img_bg: image({ ...onFrame, width: 104, height: 104 }),
    lab_empty: label({ text: '未穿戴', ...onPaper(28), x: 160, centerY: -3 }),
    box_detail: box(
      { fill: true },
      {
        img_equipEffect: image({ ...onFrame, width: 104, height: 104 }),
        img_item: image({ ...onFrame, width: 84, height: 84 }),
        lab_name: label({ ...onPaper(26), x: 130, y: 28 }),
        progress_lv: maskProgress(
          { skin: 'res/common/bg/jindu.png', sizeGrid: '0,16,0,16', x: 126, y: 76, width: 176 },
          { lab_lv: label({ ...onColor(22), centerX: 0, centerY: 0 }) },
        ),
      },
    ),
  },
  { width: 322, height: 142 },
);

/** One slot of the strengthen master: how far its piece is from the level that the next master level needs. */
export class EquipSuitItemView extends viewOf(() => EquipSuitItemUI) {
  show(equip: EquipState | undefined, targetLv: number): void {
    const template = equip && GameData.tables.equipment_basics.templates.get(equip.tplId);
    // A missing piece and a template id that the table lacks both count as vacant.
    this.gray = this.lab_empty.visible = !template;
    this.box_detail.visible = !!template;
    // A vacant cell still gets a frame, that of quality 1.
    this.img_bg.skin = getEquipViewBG(template?.quality ?? 1);
    if (!equip || !template) return;
    this.img_equipEffect.skin = getEquipViewEff(template.quality);
    this.img_item.skin = getItemIcon(template.icon);
    this.lab_name.text = template.name;
    this.lab_name.color = getQualityColorOnPaper(template.quality);
    // Level 30 against a target of 40 fills 0.75 of the bar and reads "30/40".
    this.progress_lv.value = equip.lv / targetLv;
    this.lab_lv.text = `${equip.lv}/${targetLv}`;
  }

  /** The piece has gained levels. */
  bounce(): void {
    // Finish a bounce that still runs, so that the next one settles at the resting size.
    tweens.complete(this.img_item);
    tweens.from(this.img_item, { zoom: 1.6 }, BOUNCE_MS, 'backOut');
  }
}
