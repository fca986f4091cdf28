// The cell of a thing that can be recycled, and the workshop's slot that holds one.
import { getSystemType } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import { frames, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { CommonTreasureItemUI } from '../../ui/common/CommonTreasureItemView.ts';
import { showHeroStars, stars } from '../../ui/common/stars.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getHeroQuality, lookOf } from '../../ui/res/paths.ts';
import { onTap } from '../../ui/widgets/press.ts';
import type { Marks } from './kinds.ts';

const { box_selected, ...treasureCell } = CommonTreasureItemUI.controls;

const RecycleItemUI = layout(
  'ui.Recycle.RecycleEquipItemUI',
  {
    ...treasureCell,
    list_star: stars(0.52, { centerX: 0, bottom: 7 }),
    img_quality: image({ right: 0, top: 2, scaleX: 0.66, scaleY: 0.66 }),
    box_selected,
  },
  { width: 132, height: 132 },
);

export class RecycleItemView extends viewOf(() => RecycleItemUI) {
  tapHandler: (() => void) | null = null;

  protected override createChildren(): void {
    onTap(this, () => this.tapHandler?.());
  }

  show(tplId: number, marks: Marks, isChosen = false): void {
    const look = lookOf(tplId);
    const isHero = getSystemType(tplId) === 'HERO';
    this.img_bg.skin = look?.frame ?? '';
    this.img_item.skin = look?.icon ?? '';
    this.img_quality.skin = isHero ? getHeroQuality(GameData.tables.hero.information.named(tplId)?.quality) : '';
    this.lab_lv.text = marks.corner;
    this.lab_lv.scale(isHero ? 0.8 : 1);
    this.lab_step.text = marks.step ?? '';
    // The tick takes the corner of the step.
    this.lab_step.visible = !isChosen;
    this.list_star.visible = marks.stars !== undefined;
    showHeroStars(this.list_star, marks.stars ?? 0);
    this.box_selected.visible = isChosen;
  }
}

/** The burst that plays where something has been recycled. */
export const burst = (scale: number) =>
  frames({
    source: ResManifest.drawLightStartUPAni,
    interval: 120,
    centerX: 0,
    centerY: 0,
    scaleX: scale,
    scaleY: scale,
    visible: false,
    mouseEnabled: false,
  });

const RecycleSlotUI = layout(
  'ui.Recycle.RecycleEquipSelectItemUI',
  {
    img_empty: image({ skin: 'res/recycle/kongwei.png', centerX: 0, centerY: 0 }),
    box_add: view(() => RecycleItemView, { scaleX: 0.85, scaleY: 0.85 }),
    img_name: image(
      { skin: 'res/recycle/mingpai.png', centerX: 0, y: 113 },
      { lab_name: label({ fontSize: 21, centerX: 0, centerY: 0 }) },
    ),
    ani_equip: burst(2),
  },
  { width: 112, height: 112 },
);

export class RecycleSlotView extends viewOf(() => RecycleSlotUI) {
  /** Shows a thing with its name, or the empty slot. */
  show(content?: { tplId: number; marks: Marks }): void {
    const look = content && lookOf(content.tplId);
    this.img_empty.visible = !content;
    this.box_add.visible = this.img_name.visible = !!content;
    this.lab_name.text = look?.name ?? '';
    this.lab_name.color = look?.color ?? '#ffffff';
    if (content) this.box_add.show(content.tplId, content.marks);
  }
}
