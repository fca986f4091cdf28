import { RankingType } from '../../../common/enums/ranking.ts';
import { GameData } from '../../app/GameData.ts';
import { Handler } from '../../engine/core/handler.ts';
import { PlayerInfo } from '../../model/PlayerInfo.ts';
import { isSelf } from '../../model/player.ts';
import { placeText } from '../../ui/common/RankingItemView.ts';
import { openOthersCard, pageOnScroll } from '../../ui/common/ranking-rows.ts';
import { SCROLL_THUMB } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { onRowTap } from '../../ui/widgets/row-tap.ts';
import { BOARD_GROUPS, type Board, type BoardEntry, entriesOf, formatScore } from './boards.ts';
import { RankingUI } from './RankingUI.ts';

interface Params {
  /** The player returns from a visit that began here. */
  isBack?: boolean;
}

/** The selected group tab and type tab. */
interface Selection {
  rang: number;
  type: number;
}

/** Nine boards in three groups. */
export class RankingView extends screen(() => RankingUI)<Params, Selection> {
  private entries: readonly BoardEntry[] = [];
  /** The rows slide in once after each selection, as soon as there are any. */
  private needSlide = false;

  protected override createChildren(): void {
    const { rang = 0, type = 0 } = this.params.isBack ? this.viewData : {};
    this.tab_change.selectedIndex = rang;
    this.tab_type.selectedIndex = type;
    this.btn_close.clickHandler = () => this.leave();
    this.tab_change.selectHandler = () => this.onGroupSelected();
    this.tab_type.selectHandler = () => this.onBoardSelected();
    this.list_ranking.scrollBar.skin = SCROLL_THUMB;
    pageOnScroll(this.list_ranking, () => this.ranking?.requestNextPage());
    onRowTap(this.list_ranking, index => openOthersCard(this.entries[index]?.player.id));
    GameData.VisitProxy.backView = 'RankingView';
  }

  protected override onOpen(): void {
    this.onBoardSelected();
  }

  protected override onClose(): void {
    this.viewData.rang = this.tab_change.selectedIndex;
    this.viewData.type = this.tab_type.selectedIndex;
  }

  private get group(): readonly Board[] {
    return BOARD_GROUPS[this.tab_change.selectedIndex]!;
  }

  private get board(): Board {
    return this.group[this.tab_type.selectedIndex]!;
  }

  /** What the server has told of the selected board; undefined for the friends' boards. */
  private get ranking() {
    const { type, amongFriends } = this.board;
    return amongFriends ? undefined : GameData.RankingProxy.getRanking(type);
  }

  private onGroupSelected(): void {
    if (this.tab_type.selectedIndex === 0) this.onBoardSelected();
    else this.tab_type.selectedIndex = 0;
  }

  private onBoardSelected(): void {
    for (const [index, tab] of this.tab_type.items.entries()) tab.label = this.group[index]!.tab;
    this.ani_change2.index = this.tab_type.selectedIndex;
    this.needSlide = true;
    // Drop stale entries now, so that they do not flash up before the new ones come.
    this.ranking?.needRefresh();
    this.ranking?.load();
    this.list_ranking.scrollTo(0);
    this.refreshView();
  }

  refreshView(): void {
    const { board, ranking, list_ranking } = this;
    this.entries = entriesOf(board);
    this.box_empty.visible = !this.entries.length && !!ranking?.hasInfo() && !ranking.total;
    this.lab_site.text = this.ownPlaceText();
    list_ranking.show(this.entries, (row, entry, index) => {
      // A page that is still on its way may leave a gap.
      row.visible = !!entry;
      if (!entry) return;
      row.show(board, entry.player, formatScore(board, entry.score), index);
      if (board.type === RankingType.race) this.fetchPower(entry);
    });
    if (!this.needSlide || !this.entries.length) return;
    this.needSlide = false;
    UIManager.listItemSlide(list_ranking);
  }

  private ownPlaceText(): string {
    const { ranking } = this;
    if (ranking && !ranking.hasInfo() && !ranking.total) return '';
    const place = ranking
      ? GameData.RankingProxy.getOwnPlace(ranking.type)
      : this.entries.findIndex(({ player }) => isSelf(player.id)) + 1;
    return placeText(place);
  }

  /** The arena's pages do not carry the fighting power that its rows show. */
  private fetchPower({ player, score }: BoardEntry): void {
    if (score || !(player instanceof PlayerInfo) || player.hasBasicData()) return;
    player.hasBasicData(true, new Handler(this, this.refreshSoon));
  }
}

export class RankingViewMediator extends ScreenMediator<RankingView> {
  private readonly refreshSoon = () => this.view.refreshSoon();

  override interests = [
    on(['s2c_get_rank_info_response', 's2c_get_rank_list_response'], this.refreshSoon),
    on(['s2c_add_friend_ret', 's2c_del_friend_ret', 's2c_normal_friends_info_ret'], this.refreshSoon),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    RankingView: Params;
  }
}
