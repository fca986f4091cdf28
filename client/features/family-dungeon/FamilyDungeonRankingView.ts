import { FamilyDungeonRankType } from '../../../common/enums/family.ts';
import { chapterOf } from '../../../common/rules/family-dungeon.ts';
import { GameData } from '../../app/GameData.ts';
import { Handler } from '../../engine/core/handler.ts';
import { image, label, row, tabs } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { isSelf } from '../../model/player.ts';
import { listField, popup } from '../../ui/common/frames.ts';
import { NAME_COLOR } from '../../ui/common/player-head.ts';
import { placeText } from '../../ui/common/RankingItemView.ts';
import { pageOnScroll, RANKING_ROW_SIZE, rankingRow } from '../../ui/common/ranking-rows.ts';
import { onPaper } from '../../ui/common/styles.ts';
import { formatNumber2Str } from '../../ui/numbers.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { arrowUnderTabs, tab } from './controls.ts';
import { FEATURE_NAME } from './FamilyDungeonProxy.ts';
import type { FamilyDungeonRankingInfo, RankingEntry } from './FamilyDungeonRankingInfo.ts';

const KINDS = Object.values(FamilyDungeonRankType);

const FamilyDungeonRankingItemUI = layout(
  'ui.FamilyDungeon.FamilyDungeonRankingItemUI',
  {
    ...rankingRow(),
    img_banner: image({ skin: 'res/familydungeon/banner.png', x: 108, centerY: -2 }),
    lab_familyTitle: label({ ...onPaper(28, NAME_COLOR), x: 242, y: 28 }),
    lab_family: label({ ...onPaper(22), right: 24, y: 33 }),
    lab_type: label({ ...onPaper(26), x: 242, centerY: 23 }),
    lab_num: label({ ...onPaper(28), right: 24, centerY: 23 }),
  },
  RANKING_ROW_SIZE,
);

/** A row of any of the three boards: a member, a player with the family's name, or a family. */
class FamilyDungeonRankingItemView extends viewOf(() => FamilyDungeonRankingItemUI) {
  show({ playerID, familyName, score }: RankingEntry, index: number, isOwn: boolean): void {
    const { tables, FriendProxy } = GameData;
    const player = playerID ? FriendProxy.getOrCreatePlayer(playerID) : undefined;
    this.img_own.visible = isOwn;
    this.box_place.show(index);
    this.box_head.visible = this.box_name.visible = this.lab_family.visible = !!player;
    this.img_banner.visible = this.lab_familyTitle.visible = !player;
    this.lab_family.text = this.lab_familyTitle.text = familyName ?? '';
    if (player) {
      this.box_head.show(player, index);
      this.box_name.show(player);
      // The family's name takes the place of the VIP badge.
      if (familyName !== undefined) this.box_name.lab_vip.visible = false;
      this.lab_type.text = '总伤害';
      this.lab_num.text = formatNumber2Str(score);
    } else {
      const checkpoint = tables.family_chapter.checkpoint.get(score);
      this.lab_type.text = FEATURE_NAME;
      this.lab_num.text = checkpoint ? chapterOf(tables, checkpoint).name : '';
    }
  }
}

const FamilyDungeonRankingUI = layout(
  'ui.FamilyDungeon.FamilyDungeonRankingUI',
  popup('奖励排名', 692, 1060, {
    img_field: listField(140, 84),
    tab_type: tabs(
      { centerX: 0, y: 56 },
      {
        item0: tab('成员排行', 0),
        item1: tab('全服排行', 1),
        item2: tab('家族排行', 2),
        img_arrow: image({ skin: 'res/ranking/jiantou.png', y: 68 }),
      },
    ),
    img_empty: image({ skin: 'res/ranking/kong.png', centerX: 0, centerY: 0 }),
    list_ranking: list(() => FamilyDungeonRankingItemView, {
      columns: 1,
      width: 620,
      centerX: 0,
      top: 150,
      bottom: 92,
    }),
    row_own: row({ centerX: 0, bottom: 36, gap: 48 }, { lab_site: label(onPaper(30)), lab_value: label(onPaper(30)) }),
  }),
  { timelines: { ani_arrow: arrowUnderTabs } },
);

export class FamilyDungeonRankingView extends screen(() => FamilyDungeonRankingUI) {
  get board(): FamilyDungeonRankingInfo {
    return GameData.FamilyDungeonProxy.getRanking(KINDS[this.tab_type.selectedIndex]!);
  }

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.tab_type.selectHandler = index => this.onBoardSelected(index);
    pageOnScroll(this.list_ranking, () => this.board.requestRank());
  }

  protected override onOpen(): void {
    this.tab_type.selectedIndex = 0;
  }

  private onBoardSelected(index: number): void {
    this.ani_arrow.index = index;
    this.board.load();
    this.list_ranking.scrollTo(0);
    this.refreshView();
  }

  refreshView(): void {
    const { type, ranking, order, place, selfScore, isComplete } = this.board;
    this.img_empty.visible = isComplete && !ranking.length;
    this.lab_site.text = placeText(place);
    this.lab_value.visible = place > 0 && type !== FamilyDungeonRankType.Family;
    this.lab_value.text = `我的伤害：${formatNumber2Str(selfScore)}`;
    this.list_ranking.show(ranking, (cell, entry, index) => {
      const { playerID } = entry;
      cell.show(entry, index, playerID ? isSelf(playerID) : index === order);
      // The server-wide board does not carry the VIP level, which colours the name.
      const player = type === FamilyDungeonRankType.Player && GameData.FriendProxy.getOrCreatePlayer(playerID!);
      if (player && !player.lv) player.hasBasicData(true, new Handler(this.list_ranking, this.list_ranking.refresh));
    });
  }
}

export class FamilyDungeonRankingViewMediator extends ScreenMediator<FamilyDungeonRankingView> {
  override interests = [
    on(
      [
        's2c_family_dungeon_player_rank_ret',
        's2c_global_family_dungeon_player_rank_ret',
        's2c_global_family_dungeon_family_rank_ret',
      ],
      () => this.view.refreshView(),
    ),
    // The reply may have been lost with the connection.
    on('s2c_player_login_complete_notify', () => this.view.board.load()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FamilyDungeonRankingView: object;
  }
}
