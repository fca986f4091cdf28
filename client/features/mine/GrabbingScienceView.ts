import { bonusPercent, learnableScience, scienceBonus } from '../../../common/rules/mine.ts';
import type { MineScienceInfo } from '../../../common/tables/mine.ts';
import { HOUR } from '../../../common/time.ts';
import { formatTime } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label, row } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { rowBackground } from '../../ui/common/bag-rows.ts';
import { listField } from '../../ui/common/frames.ts';
import { onPaper, TEXT_GOOD, TEXT_POWER, textButton } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { closeOnTaps, listPlace, MineAmountView, panelFrame, ROW_WIDTH_PX } from './controls.ts';

const GrabbingScienceItemUI = layout(
  'ui.GrabbingMine.GrabbingScienceItemUI',
  {
    img_row: rowBackground(),
    img_mine: image({ skin: 'res/grabbingmine/yinkuang_1.png', width: 117, height: 104, x: 16, centerY: -4 }),
    lab_scienceName: label({ ...onPaper(30, TEXT_POWER), x: 148, y: 18 }),
    lab_grabbingTime: label({ ...onPaper(23), x: 148, y: 60 }),
    lab_addition: label({ ...onPaper(23, TEXT_GOOD), x: 148, y: 94 }),
    box_cost: view(() => MineAmountView, { right: 54, y: 12 }),
    btn_open: scaleButton({ ...textButton('激活', 'green'), width: 150, height: 70, right: 20, y: 60 }),
    img_none: image({ skin: 'res/grabbingmine/locked.png', right: 34, centerY: -2 }),
    img_has: image({ skin: 'res/grabbingmine/learned.png', right: 34, centerY: -2 }),
  },
  { width: ROW_WIDTH_PX, height: 148 },
);

class GrabbingScienceItemView extends viewOf(() => GrabbingScienceItemUI) {
  show(level: MineScienceInfo): void {
    const { tables, GrabbingMineProxy: mines } = GameData;
    const isLearned = level.scienceLv <= mines.scienceLV;
    const isOffered = level === learnableScience(tables, mines.scienceLV, mines.totalGrabbingTime);
    this.lab_scienceName.text = `采矿术${level.scienceLv}`;
    this.lab_grabbingTime.text = `占矿${Math.floor(level.scienceCondition / HOUR)}小时开启`;
    this.lab_addition.text = `所有矿坑产量增加${bonusPercent(level.scienceAddition)}%`;
    this.box_cost.show(level.scienceCost[0]!);
    this.box_cost.visible = this.btn_open.visible = isOffered;
    this.img_has.visible = isLearned;
    this.img_none.visible = !isLearned && !isOffered;
    this.btn_open.clickHandler = () => mines.toStartScience(level.scienceCost);
  }
}

const LIST_TOP_PX = 116;
const headerRow = { y: 66, gap: 6, align: 'middle' } as const;

const GrabbingScienceUI = layout(
  'ui.GrabbingMine.GrabbingScienceUI',
  panelFrame('采矿科技', 1000, {
    row_addition: row(
      { ...headerRow, left: 42 },
      {
        lab_additionCaption: label({ ...onPaper(26), text: '产量提升:' }),
        lab_totalAddition: label(onPaper(26, TEXT_GOOD)),
      },
    ),
    row_time: row(
      { ...headerRow, right: 42 },
      {
        lab_timeCaption: label({ ...onPaper(26), text: '累计占矿:' }),
        lab_totalGrabbingTime: label(onPaper(26, TEXT_POWER)),
      },
    ),
    img_field: listField(LIST_TOP_PX),
    list_science: list(() => GrabbingScienceItemView, listPlace(LIST_TOP_PX)),
  }),
);

/** The levels of the mining science, which raise the output of the player's mines. */
export class GrabbingScienceView extends screen(() => GrabbingScienceUI) {
  protected override createChildren(): void {
    closeOnTaps(this);
    this.refreshView();
  }

  refreshView(): void {
    const { tables, GrabbingMineProxy: mines } = GameData;
    this.list_science.show([...tables.mine_grabbing.mineScience.values()], (cell, level) => cell.show(level));
    this.lab_totalGrabbingTime.text = formatTime(mines.totalGrabbingTime, 'h小时mm分钟');
    this.lab_totalAddition.text = `${bonusPercent(scienceBonus(tables, mines.scienceLV))}%`;
  }
}

export class GrabbingScienceViewMediator extends ScreenMediator<GrabbingScienceView> {
  override interests = [on('s2c_mine_upgrade_science_response', () => this.view.refreshView())];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    GrabbingScienceView: object;
  }
}
