// What the lists of all ranking boards share: the row with its medal and laurels, the paging, and the player's card.

import type { PlayerId } from '../../../common/player-id.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { List } from '../../engine/widgets/list.ts';
import { isSelf } from '../../model/player.ts';
import { getRankingBg, getRankingMark } from '../res/paths.ts';
import { rowBackground } from './bag-rows.ts';
import { PlayerHeadView, PlayerNameView, type ShownPlayer } from './player-head.ts';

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
class RankingHeadView extends viewOf(() => RankingHeadUI) {
  show(player: ShownPlayer, index: number): void {
    this.box_head.show(player, { withLevel: false });
    this.img_spbg.visible = index < MEDAL_COUNT;
    if (this.img_spbg.visible) this.img_spbg.skin = getRankingBg(index);
  }
}

export const RANKING_ROW_SIZE = { width: 620, height: 148 };

/** How every row of a board begins. `img_own` marks the row of the signed-in player. */
export const rankingRow = () => ({
  img_row: rowBackground(),
  img_own: image({ skin: 'res/ranking/ziji.png', sizeGrid: '24,24,28,24', fill: true }),
  box_place: view(() => RankingPlaceView, { x: 14, centerY: -2 }),
  box_head: view(() => RankingHeadView, { x: 108, centerY: 0 }),
  box_name: view(() => PlayerNameView, { x: 242, y: 28 }),
});

/** Calls `loadMore` whenever a list is scrolled to its end. */
export function pageOnScroll<Cell>(list: List<Cell>, loadMore: () => void): void {
  const { scrollBar } = list;
  scrollBar.on('change', list, () => {
    if (scrollBar.value >= scrollBar.max) loadMore();
  });
}

/** Opens the card of a listed player, unless that is the signed-in player. */
export function openOthersCard(id: PlayerId | undefined): void {
  if (id && !isSelf(id)) GameData.FriendProxy.openCard(id);
}
