/*
 * Draws one tab from the state its caller passes in and keeps none itself, so a changed title,
 * selection or dot needs another `show`.
 */
import { label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { mark } from '../badges.ts';
import { scaleButton } from '../widgets/controls.ts';
import { onColor } from './styles.ts';

const ServerOpenTargetItem2UI = layout(
  'ui.ServerOpenTarget.ServerOpenTargetItem2UI',
  {
    btn_type: scaleButton(
      { skin: 'res/activity/fuwuqixuanze.png', stateNum: 2, y: 4 },
      { lab_title: label({ ...onColor(26), centerX: 0, centerY: -3 }) },
    ),
  },
  { width: 164, height: 74 },
);

/** A tab as the cell of a list, for rows of tabs whose number comes from data. */
export class ListTabView extends viewOf(() => ServerOpenTargetItem2UI) {
  show(title: string, isSelected: boolean, hasDot: boolean, select: () => void): void {
    this.lab_title.text = title;
    this.btn_type.selected = isSelected;
    // Assignment replaces the former handler, so a cell shown again for other data calls only the
    // latest `select`.
    this.btn_type.clickHandler = select;
    mark(this.btn_type, hasDot);
  }
}
