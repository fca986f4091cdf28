import { image, label, row } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { isSelf } from '../../model/player.ts';
import { getRankingIcon } from '../res/paths.ts';
import type { ShownPlayer } from './player-head.ts';
import { RANKING_ROW_SIZE, rankingRow } from './ranking-rows.ts';
import { onPaper } from './styles.ts';

const RankingItemUI = layout(
  'ui.Ranking.RankingItemUI',
  {
    ...rankingRow(),
    box_type: row(
      { x: 240, y: 76, gap: 6, align: 'middle' },
      { img_type: image({ width: 42, height: 42 }), lab_type: label(onPaper(26)) },
    ),
    lab_num: label({ ...onPaper(32), right: 26, centerY: 23 }),
  },
  RANKING_ROW_SIZE,
);

/** One player's row on a ranking board. */
export class RankingItemView extends viewOf(() => RankingItemUI) {
  /** `type` is the board's `RankingType`, `unit` the word beside the score; `index` counts from 0. */
  show({ type, unit }: { type: number; unit: string }, player: ShownPlayer, score: string, index: number): void {
    this.img_own.visible = isSelf(player.id);
    this.box_place.show(index);
    this.box_head.show(player, index);
    this.box_name.show(player);
    this.img_type.skin = getRankingIcon(type);
    this.lab_type.text = unit;
    this.lab_num.text = score;
  }
}

/** The line beneath a board. `place` counts from 1, and is 0 for a player who is not listed. */
export const placeText = (place: number): string => (place ? `当前排名：${place}` : '暂时不在排行榜上，继续努力');
