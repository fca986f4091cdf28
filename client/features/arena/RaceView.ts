import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { RaceUI } from './RaceUI.ts';

interface Params {
  /** The player returns from a visit that began here. */
  isBack?: boolean;
}

/** The arena: the player's own corner on the left, the opponents on a cat tree on the right. */
export class RaceView extends screen(() => RaceUI)<Params, { scrollBarValue: number }> {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.btn_add.clickHandler = () => GameData.RaceProxy.requestBuy();
    this.btn_ranking.clickHandler = () => UIManager.startup('RankingView');
    this.btn_rewardList.clickHandler = () => this.box_list.lower();
  }

  protected override onOpen(): void {
    this.refreshView();
  }

  protected override onClose(): void {
    this.viewData.scrollBarValue = this.list_ranking.scrollBar.value;
  }

  /** A ladder that comes with a fight would give its result away, so it is drawn only after the fight. */
  override refreshSoon(): void {
    if (!GameData.RaceProxy.isFighting) super.refreshSoon();
  }

  refreshView(): void {
    this.refreshRank();
    this.refreshTimes();
  }

  private refreshRank(): void {
    const { RaceProxy, UserProxy, BattleArrayProxy, GuideProxy } = GameData;
    const { site, ranking } = RaceProxy;
    const reward = RaceProxy.getDailyReward();
    const { battleHeroes: heroes } = BattleArrayProxy.getBattleArray();
    this.lab_site.text = `${site}`;
    this.list_myReward.show(reward, (cell, item) => cell.show(item));
    this.lab_noReward.visible = reward.length === 0;
    this.box_self.show({ rank: site - 1, name: '自己', power: UserProxy.userInfo.battlevalue, heroes }, 'ziji');
    this.list_ranking.show(ranking, (row, opponent, index) => {
      row.show(opponent, index);
      GuideProxy.unregisterGuide(row);
      if (index < ranking.length - 1) return;
      GuideProxy.registerGuide('arena.opponent', row, { handler: () => row.challenge() });
    });
    clock.atFrameEnd(this, this.scrollToPlayer);
  }

  refreshTimes(): void {
    const { RaceProxy } = GameData;
    const [price] = RaceProxy.getCurrCost();
    this.lab_num.text = `${RaceProxy.totalTimes - RaceProxy.times}`;
    this.lab_costfree.visible = !price;
    this.box_cost.visible = !!price;
    if (!price) return;
    this.lab_cost.text = `${price.amount}`;
    this.img_cost.skin = getItemIcon(price.id);
  }

  private scrollToPlayer(): void {
    const { ranking, site } = GameData.RaceProxy;
    if (this.params.isBack) this.list_ranking.scrollBar.value = this.viewData.scrollBarValue ?? 0;
    else this.list_ranking.scrollTo(ranking.findLastIndex(({ rank }) => rank <= site));
    this.params.isBack = false;
    GameData.facade.sendNotification('StartNormalGuide');
  }
}

export class RaceViewMediator extends ScreenMediator<RaceView> {
  override interests = [
    on('ON_VIEW_CLOSED', ({ name }) => {
      if (name === 'BattleFieldView') this.view.refreshView();
    }),
    on('s2c_syn_arena_rank_info', () => this.view.refreshSoon()),
    on(['s2c_arena_buy_times_ret', 's2c_syn_arena_info', 'NEW_DAY_COME'], () => this.view.refreshTimes()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    RaceView: Params;
  }
}
