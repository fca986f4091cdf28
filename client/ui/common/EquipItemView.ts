/*
 * Fills a list row from the state of one piece of equipment. `show` looks up the static template
 * by `tplId`, computes the statistics from the tables and the state, and hands the results to the
 * nested icon, statistic and wearer views. The right end of the row holds either the career or the
 * button, and whether a `wear` callback came in decides which.
 */
import { equipStatistics, mainStatistic } from '../../../common/rules/equipment.ts';
import type { EquipState } from '../../../common/rules/player.ts';
import { GameData } from '../../app/GameData.ts';
import type { Callback } from '../../engine/core/handler.ts';
import { image, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { getOccupationPath, getQualityColorOnPaper } from '../res/paths.ts';
import { scaleButton } from '../widgets/controls.ts';
import { ROW_ICON, ROW_SIZE, ROW_TEXT_X, rowBackground, rowName, StatisticView, WearerView } from './bag-rows.ts';
import { HeroDetailIconView } from './HeroDetailIconView.ts';
import { onPaper, textButton } from './styles.ts';

const EquipItemUI = layout(
  'ui.Common.EquipItemUI',
  {
    img_bg: rowBackground(),
    box_icon: view(() => HeroDetailIconView, ROW_ICON),
    lab_name: rowName(),
    box_property: view(() => StatisticView, { x: ROW_TEXT_X, y: 66 }),
    box_hero: view(() => WearerView, { x: 286, y: 60 }),
    row_career: row(
      { right: 28, centerY: -3, align: 'middle' },
      { lab_career: label({ text: '职业：', ...onPaper(22) }), img_occupation: image({ width: 46, height: 46 }) },
    ),
    btn_use: scaleButton({ ...textButton('装 备', 'green'), width: 152, right: 16, centerY: -2 }),
  },
  ROW_SIZE,
);

/** A piece of equipment as a row of a list. */
export class EquipItemView extends viewOf(() => EquipItemUI) {
  /** With `wear` the row ends in a button for it, else in the piece's career. */
  show(equip: EquipState, wear?: Callback): void {
    const { tables } = GameData;
    // An unknown `tplId` yields an empty name and leaves `quality` and `career` undefined, and
    // both are passed on in that form.
    const { name = '', quality, career } = tables.equipment_basics.templates.get(equip.tplId) ?? {};
    const statistics = equipStatistics(tables, equip);
    this.box_icon.showEquip(equip);
    // Level 0 or no level shows the bare name; level 3 appends `+3`.
    this.lab_name.text = equip.lv ? `${name}+${equip.lv}` : name;
    this.lab_name.color = getQualityColorOnPaper(quality);
    this.box_property.show(statistics, mainStatistic(statistics));
    this.box_hero.show(equip.hero);
    this.row_career.visible = !wear;
    this.img_occupation.skin = getOccupationPath(career);
    this.btn_use.visible = !!wear;
    // Writing null drops the callback of a piece that the row showed before.
    this.btn_use.clickHandler = wear ?? null;
  }
}
