// The popup that sums up the achievements' bonuses for each formation position.
import { NOTHING, STATISTICS } from '../../../common/rules/statistics-sum.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { board, field, onPaper, shade, TEXT_GOOD, tapToCloseHint, title } from '../../ui/common/styles.ts';
import { getAttributeIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { BONUS_POSITIONS, PositionMarksView } from './PositionMarksView.ts';

/**
 * Shows five cells, one for each formation position, with the position marked above three lines of
 * statistics. While the view creates its children, it pairs the cells with BONUS_POSITIONS, and
 * each cell looks up its own sum in AchievementProxy. The figures are therefore those of the
 * moment the view was created. A tap on the shade closes the popup.
 */
const NO_BONUS_COLOR = '#9a8c7a';

/**
 * The statistic's number picks both the icon and the row. Rows 0, 1 and 2 start at 92, 138 and
 * 184, and the last ends at 224, within the cell's height of 244.
 */
const line = (statistic: number) =>
  box(
    { x: 20, y: 92 + statistic * 46, width: 160, height: 40 },
    {
      img_attr: image({ skin: getAttributeIcon(statistic), width: 40, height: 40 }),
      lab_attr: label({ ...onPaper(28), x: 46, centerY: 0 }),
    },
  );

const AchievementAdditionItemUI = layout(
  'ui.Achievement.AchievementAdditionItemUI',
  {
    img_field: image({ ...field, fill: true }),
    box_battlearray: view(() => PositionMarksView, { centerX: 0, y: 20 }),
    box_hp: line(0),
    box_atk: line(1),
    box_def: line(2),
  },
  { width: 192, height: 244 },
);

class AchievementAdditionItemView extends viewOf(() => AchievementAdditionItemUI) {
  /**
   * A position that no reached achievement strengthens may have no entry in the map; NOTHING then
   * stands in, so the loop needs no check for a missing sum.
   */
  show(position: number): void {
    const bonus = GameData.AchievementProxy.positionBonuses.get(position) ?? NOTHING;
    this.box_battlearray.show([position]);
    for (const statistic of STATISTICS) {
      // The box is found by name, so each value in STATISTICS needs a box_ line of the same name
      // in the cell's layout.
      const { img_attr, lab_attr } = this[`box_${statistic}`].in;
      // A bonus of 0 gives a gray icon and a muted "+0"; a bonus of 50 gives a coloured icon and
      // "+50" in TEXT_GOOD.
      img_attr.gray = !bonus[statistic];
      lab_attr.text = `+${bonus[statistic]}`;
      lab_attr.color = bonus[statistic] ? TEXT_GOOD : NO_BONUS_COLOR;
    }
  }
}

const cell = (centerX: number, y: number) => view(() => AchievementAdditionItemView, { centerX, y });

/**
 * Cells are 192 wide and 244 high with gaps of 12, hence the horizontal step of 204 and the second
 * row at 66 + 244 + 12 = 322.
 */
const AchievementAdditionUI = layout('ui.Achievement.AchievementAdditionUI', {
  box_bg: box({}, { img_bg: shade() }),
  box_view: box(
    {},
    {
      img_board: image(
        { ...board, width: 676, height: 606, centerX: 0, centerY: -30, mouseEnabled: false },
        {
          img_title: title('达成英雄招募成就属性加成', { width: 620 }),
          box_attr0: cell(-102, 66),
          box_attr1: cell(102, 66),
          box_attr2: cell(-204, 322),
          box_attr3: cell(0, 322),
          box_attr4: cell(204, 322),
        },
      ),
      box_hint: tapToCloseHint(320),
    },
  ),
});

export class AchievementAdditionView extends screen(() => AchievementAdditionUI) {
  protected override createChildren(): void {
    const cells = [this.box_attr0, this.box_attr1, this.box_attr2, this.box_attr3, this.box_attr4];
    // Cells and positions are matched by index alone, so the order of BONUS_POSITIONS decides
    // which cell shows which position. A sixth position would find no cell and throw here.
    for (const [index, position] of BONUS_POSITIONS.entries()) cells[index]!.show(position);
    this.img_bg.on('click', this, () => UIManager.shutdown(this));
  }
}

/** The same popup under the name by which the dream land and the world boss open it. */
export class AchievementAdditionView2 extends AchievementAdditionView {}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    AchievementAdditionView: object;
    AchievementAdditionView2: object;
  }
}
