// What the lists of all ranking boards share: the place with its medal, the head with its laurels, and the paging.
import { image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { List } from '../../engine/widgets/list.ts';
import { getRankingBg, getRankingMark } from '../res/paths.ts';
import { UIManager } from '../UIManager.ts';
import { PlayerHeadView, type ShownPlayer } from './player-head.ts';

export const MEDAL_COUNT = 3;

const RankingPlaceUI = layout(
  'ui.Common.RankingPlaceUI',
  {
    img_order: image({ skin: getRankingMark(0), centerX: 0, centerY: 0 }),
    lab_order: label({ font: 'paihanban-export', fontSize: 38, centerX: 0, centerY: 0 }),
  },
  { width: 80, height: 92 },
);

/** A medal for each of the first three places, and a number for the others. */
export class RankingPlaceView extends viewOf(() => RankingPlaceUI) {
  /** `index` counts from 0. */
  show(index: number): void {
    const hasMedal = index < MEDAL_COUNT;
    this.img_order.visible = hasMedal;
    this.lab_order.text = hasMedal ? '' : `${index + 1}`;
    if (hasMedal) this.img_order.skin = getRankingMark(index);
  }
}

const RankingHeadUI = layout(
  'ui.Common.RankingHeadUI',
  {
    box_head: view(() => PlayerHeadView),
    img_spbg: image({ skin: getRankingBg(0), centerX: 0, centerY: 0 }),
  },
  { width: 108, height: 108 },
);

/** A player's head, in laurels on the first three places. The laurels reach 16 px beyond the view. */
export class RankingHeadView extends viewOf(() => RankingHeadUI) {
  show(player: ShownPlayer, index: number): void {
    this.box_head.show(player, { withLevel: false });
    this.img_spbg.visible = index < MEDAL_COUNT;
    if (this.img_spbg.visible) this.img_spbg.skin = getRankingBg(index);
  }
}

/** Makes a list elastic, and calls `loadMore` whenever it is scrolled to its end. */
export function pageOnScroll<Cell>(list: List<Cell>, loadMore: () => void): void {
  const { scrollBar } = list;
  UIManager.setListScroll(list);
  scrollBar.on('change', list, () => {
    if (scrollBar.value >= scrollBar.max) loadMore();
  });
}

/** Calls `act` for each tap on a row, also for a second tap on the same row. */
export function onRowTap<Cell>(list: List<Cell>, act: (index: number) => void): void {
  list.selectable = true;
  list.selectHandler = index => {
    if (index < 0) return;
    list.selectedIndex = -1;
    act(index);
  };
}
