import { image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';

/** The formation positions that can hold a bonus. */
export const BONUS_POSITIONS = [1, 3, 4, 5, 6] as const;

const dot = (x: number, y: number) => image({ skin: 'res/achievement/weizhi.png', x, y });

const PositionMarksUI = layout(
  'ui.Achievement.PositionMarksUI',
  { img_pos1: dot(15, 0), img_pos3: dot(45, 0), img_pos4: dot(0, 27), img_pos5: dot(30, 27), img_pos6: dot(60, 27) },
  { width: 90, height: 57 },
);

/** A diagram of the formation, two dots in front and three behind, of which some are lit. */
export class PositionMarksView extends viewOf(() => PositionMarksUI) {
  show(lit: readonly number[]): void {
    for (const position of BONUS_POSITIONS) {
      this[`img_pos${position}`].skin = `res/achievement/${lit.includes(position) ? 'weizhi-1' : 'weizhi'}.png`;
    }
  }
}
