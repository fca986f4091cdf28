/*
 * Draws a square cell with the quality frame, icon, level and step of one treasure state, or a
 * bare frame. `setItem` repaints these from the state it is given but leaves `selected` untouched,
 * so an owner that reuses a cell must set both.
 */
import type { TreasureState } from '../../../common/rules/player.ts';
import { treasureTable } from '../../../common/rules/treasure.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { getCommonHeroQualityBg, getItemIcon } from '../res/paths.ts';
import { onColor } from './styles.ts';

const EMPTY = 'res/common/bg/kongkuang.png';
/**
 * Stands in when `setItem` gets no argument; its zero level and step produce blank labels.
 */
const nothing: TreasureState = { id: 0, tplId: 0, lv: 0, step: 0, hero: 0 };
const mark = { ...onColor(28), color: '#ffe14d' };

export const CommonTreasureItemUI = layout(
  'ui.Common.CommonTreasureItemUI',
  {
    img_bg: image({ skin: EMPTY, fill: true }),
    img_item: image({ width: 104, height: 104, centerX: 0, centerY: 0 }),
    lab_lv: label({ ...mark, left: 8, top: 4 }),
    lab_step: label({ ...mark, right: 8, bottom: 4 }),
    box_selected: box(
      { fill: true, visible: false },
      {
        img_ring: image({ skin: 'res/common/bg/xiaozhongtexiao.png', centerX: 0, centerY: 0 }),
        img_tick: image({ skin: 'res/common/icon/gou.png', right: -2, bottom: -2 }),
      },
    ),
  },
  { width: 132, height: 132 },
);

/** The cell for a talisman or pet that the player owns. */
export class CommonTreasureItemView extends viewOf(() => CommonTreasureItemUI) {
  /**
   * The visibility of the box is the only record of the selection, and it starts as false.
   */
  get selected(): boolean {
    return this.box_selected.visible;
  }
  set selected(value: boolean) {
    this.box_selected.visible = value;
  }

  /** Shows a talisman or pet, or an empty frame when called without one. */
  setItem({ tplId, lv, step }: TreasureState = nothing): void {
    // The id first picks the table and then the entry in it. An id without an entry gives the
    // empty frame and no icon.
    const template = treasureTable(GameData.tables, tplId).templates.get(tplId);
    this.img_bg.skin = template ? getCommonHeroQualityBg(template.quality) : EMPTY;
    this.img_item.skin = template ? getItemIcon(template.icon) : '';
    this.lab_lv.text = lv ? `+${lv}` : '';
    this.lab_step.text = step ? `${step}阶` : '';
  }
}
