// The parts that the layouts of all line-up editors share.
import { Rectangle } from '../../engine/core/geometry.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { list, type Members, view } from '../../engine/layout/layout.ts';
import { board, field, onColor, onPaper } from '../common/styles.ts';
import { UIManager } from '../UIManager.ts';
import { scaleButton } from '../widgets/controls.ts';
import { FormationSlotsView } from './FormationSlotsView.ts';
import { HeroPickItemView } from './HeroPickItemView.ts';

export const LINEUP_PANEL = { width: 710, height: 1196, centerX: 0, centerY: 14 };
/** The plate behind the line-up's total is this much wider than its text. */
const PLATE_PADDING_PX = 64;
const GROUND = { x: 20, y: 22, width: 670, height: 716 };

/** The board, with the meadow above and the roster below. */
export const lineupBoard = () => ({
  img_board: image({ ...board, fill: true }),
  box_ground: box(
    { ...GROUND, clip: new Rectangle(0, 0, GROUND.width, GROUND.height) },
    { img_ground: image({ skin: 'res/scenebg/zhandoudi.jpg', centerX: 0, y: -600 }) },
  ),
  img_rim: image({
    skin: 'res/battlearray/kuang.png',
    sizeGrid: '30,30,30,30',
    x: GROUND.x - 8,
    y: GROUND.y - 8,
    width: GROUND.width + 16,
    height: GROUND.height + 16,
  }),
  img_roster: image({ ...field, left: 24, right: 24, top: 816, bottom: 28 }),
  list_hero: list(() => HeroPickItemView, { repeatX: 5, gap: 2, centerX: 0, top: 822, bottom: 34 }),
});

/** What stands on the meadow: the total, the button of the achievement bonuses, and the slots. */
export const lineupStage = (totalCaption = '') => ({
  img_front: image({ skin: 'res/battlearray/qianpai.png', x: 44, y: 250 }),
  box_fighting: image(
    { skin: 'res/battlearray/zhanlidi.png', sizeGrid: '0,40,0,40', centerX: 0, y: 54 },
    {
      row_fighting: row(
        { centerX: 0, centerY: -2, gap: 12, align: 'middle' },
        {
          lab_caption: label({ ...onColor(28), text: totalCaption }),
          lab_fighting: label({ ...onColor(36), color: '#ffe14d' }),
        },
      ),
    },
  ),
  lab_hint: label({ ...onPaper(26), text: '点击头像即可上下阵', centerX: 0, y: 766 }),
  btn_achievementaddition: scaleButton({ skin: 'res/battlearray/jiachenganniu.png', left: 28, y: 58 }),
  box_slots: view(() => FormationSlotsView, { centerX: 0, y: 180, scaleX: 0.9, scaleY: 0.9 }),
});

type LineupStage = Members<ReturnType<typeof lineupStage>>;

function fitTotalPlate({ box_fighting, row_fighting }: LineupStage): void {
  box_fighting.width = row_fighting.width + PLATE_PADDING_PX;
}

/** Wires the slots to an editor's actions, and keeps the plate as wide as the total on it. */
export function wireLineupStage(
  stage: LineupStage,
  actions: { swap(from: number, to: number): unknown; remove(heroID: number): unknown },
): void {
  stage.box_slots.swapHandler = actions.swap;
  stage.box_slots.removeHandler = actions.remove;
  stage.row_fighting.on('resize', stage, () => fitTotalPlate(stage));
}

/** As an update the total rolls to its new value. */
export function showLineupTotal(stage: LineupStage, total: number, isUpdate: boolean): void {
  UIManager.addNumberChangeEffect(stage.lab_fighting, total, { stepScale: isUpdate ? 0 : -1 });
  fitTotalPlate(stage);
}
