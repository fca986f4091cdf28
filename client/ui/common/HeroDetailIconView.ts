import type { EquipState } from '../../../common/rules/player.ts';
import { GameData } from '../../app/GameData.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { getCommonItemQualityBg, getItemIcon } from '../res/paths.ts';
import { showStars, stars } from './stars.ts';
import { onColor } from './styles.ts';

/** The pale silhouette that each empty equipment slot shows. */
const shapes = ['wuqi', 'yifu', 'toukui', 'jiezhi'];

const HeroDetailIconUI = layout(
  'ui.Hero.HeroDetailIconUI',
  {
    box_empty: box(
      { fill: true },
      {
        img_frame: image({ skin: 'res/common/bg/zhuangbei.png' }),
        img_shape: image({ centerX: 0, centerY: -8 }),
        img_mark: image({ centerX: 0, bottom: 2 }),
      },
    ),
    box_equip: box(
      { fill: true },
      {
        img_bg: image(),
        img_selected: image({
          skin: 'res/common/bg/xiaozhongtexiao.png',
          centerX: 0,
          centerY: 0,
          visible: false,
        }),
        img_equip: image({ width: 104, height: 104, centerX: 0, centerY: 0 }),
        list_star: stars(0.66, { centerX: 0, bottom: -4 }),
        lab_lv: label({ ...onColor(28), left: 8, top: 4 }),
      },
    ),
  },
  { width: 132, height: 132 },
);

/** One of a hero's four slots for equipment. */
export class HeroDetailIconView extends viewOf(() => HeroDetailIconUI) {
  protected override createChildren(): void {
    this.mouseEnabled = true;
  }

  /** Shows a piece of equipment. With `isUpdate`, a newly worn piece drops into the slot. */
  showEquip({ tplId, lv }: EquipState, isUpdate = false): void {
    const { icon = 0, quality, star = 0 } = GameData.tables.equipment_basics.templates.get(tplId) ?? {};
    const isNew = this.box_empty.visible || this.img_equip.skin !== getItemIcon(icon);
    if (isUpdate && isNew) {
      tweens.complete(this.box_equip);
      tweens.from(this.box_equip, { zoom: 1.5, alpha: 0 }, 250, 'backOut');
    }
    this.box_empty.visible = false;
    this.box_equip.visible = true;
    this.img_bg.skin = getCommonItemQualityBg(quality);
    this.img_equip.skin = getItemIcon(icon);
    this.lab_lv.text = lv ? `+${lv}` : '';
    showStars(this.list_star, star);
  }

  /** Shows an empty cell that stands for no slot in particular. */
  showVacant(): void {
    this.box_empty.visible = true;
    this.box_equip.visible = false;
    this.img_shape.skin = 'res/herodetail/weihuode.png';
  }

  /** After `showEquip`: hides the level, and adds a hollow star for each that the piece's quality can still gain. */
  showStarPlaces({ tplId }: EquipState): void {
    const { templates, starDic } = GameData.tables.equipment_basics;
    const { quality = 0, star = 0 } = templates.get(tplId) ?? {};
    this.lab_lv.text = '';
    showStars(this.list_star, star, starDic.get(quality));
  }

  /** Shows the empty slot. `canEquip` says whether the player owns a piece that fits it. */
  showEmpty(slot: number, canEquip: boolean): void {
    this.box_empty.visible = true;
    this.box_equip.visible = false;
    this.img_shape.skin = `res/herodetail/${shapes[slot]}.png`;
    this.img_mark.skin = `res/herodetail/${canEquip ? 'kezhuangbei' : 'huoquzhuangbei'}.png`;
  }
}
