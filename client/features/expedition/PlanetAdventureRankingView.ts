/*
 * Shows the planet star ranking as a list that loads page by page, with a line about the player's
 * place below it. Opening asks the ranking model to load and draws at once what the model already
 * holds. Scrolling asks that same model for the next page, and the mediator redraws the view when
 * the rank info or a list reply arrives.
 */
import { RankingType } from '../../../common/enums/ranking.ts';
import { GameData } from '../../app/GameData.ts';
import { label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { listField, popup } from '../../ui/common/frames.ts';
import { placeText, RankingItemView } from '../../ui/common/RankingItemView.ts';
import { openOthersCard, pageOnScroll } from '../../ui/common/ranking-rows.ts';
import { onPaper, SCROLL_THUMB } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { onRowTap } from '../../ui/widgets/row-tap.ts';

const BOARD = { type: RankingType.planet, unit: '星数' };

const PlanetAdventureRankingUI = layout(
  'ui.PlanetAdventure.PlanetAdventureRankingUI',
  popup('星球探险', 692, 1046, {
    img_field: listField(58, 84),
    list_ranking: list(() => RankingItemView, { columns: 1, x: 34, width: 630, top: 66, bottom: 92 }),
    lab_site: label({ ...onPaper(30), centerX: 0, bottom: 36 }),
  }),
);

/** The players with the most stars on the planets. */
export class PlanetAdventureRankingView extends screen(() => PlanetAdventureRankingUI) {
  private readonly rankingInfo = GameData.RankingProxy.getRanking(BOARD.type);
  /**
   * Set by the first draw that has rows. An empty first draw leaves it false, so the slide still
   * plays once the reply has come.
   */
  private hasSlidIn = false;

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.list_ranking.scrollBar.skin = SCROLL_THUMB;
    pageOnScroll(this.list_ranking, () => this.rankingInfo.requestNextPage());
    // The row's player is looked up at the time of the tap, so the index refers to the ranking as
    // it stands then, not as it was when the screen was created.
    onRowTap(this.list_ranking, index => openOthersCard(this.rankingInfo.ranking[index]));
    GameData.VisitProxy.backView = 'PlanetAdventureRankingView';
  }

  protected override onOpen(): void {
    this.rankingInfo.load();
    this.refreshView();
  }

  refreshView(): void {
    const { ranking, order } = this.rankingInfo;
    this.lab_site.text = placeText(order);
    this.list_ranking.show(ranking, (row, id, index) => {
      const player = GameData.FriendProxy.getOrCreatePlayer(id);
      // A player without a value for this board gets an empty text, not a 0.
      row.show(BOARD, player, `${player.RankingValue.get(BOARD.type) ?? ''}`, index);
    });
    // `refreshView` runs again for later replies, and without this check the rows would slide in
    // anew for those too.
    if (this.hasSlidIn || !ranking.length) return;
    this.hasSlidIn = true;
    UIManager.listItemSlide(this.list_ranking);
  }
}

export class PlanetAdventureRankingViewMediator extends ScreenMediator<PlanetAdventureRankingView> {
  override interests = [
    on(['s2c_get_rank_info_response', 's2c_get_rank_list_response'], () => this.view.refreshView()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    PlanetAdventureRankingView: { isBack?: boolean };
  }
}
