import { BattleType } from '../../../common/enums/battle.ts';
import { SystemID } from '../../../common/ids.ts';
import { duelCost } from '../../../common/rules/friend.ts';
import { GameData } from '../../app/GameData.ts';
import { Handler } from '../../engine/core/handler.ts';
import type { PlayerInfo } from '../../model/PlayerInfo.ts';
import { isSelf } from '../../model/player.ts';
import { onSingleTap } from '../../ui/common/single-tap.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { lookOf } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { AlertInfoType, UIManager } from '../../ui/UIManager.ts';
import { FriendDetailUI } from './FriendDetailUI.ts';

interface Params {
  /** 1 when the card is opened from the chat: after a visit, the card comes back. */
  type?: 0 | 1;
}

/** The positions of a formation. Position 2 is closed. */
const POSITIONS = [1, 3, 4, 5, 6] as const;

const formatGold = (gold: number) => (gold > 99_999 ? `${Math.floor(gold / 1000)}K` : formatNum2Str(gold));

/** The card of the player whom `FriendProxy.openCard` has named, with the heroes of that player's formation. */
export class FriendDetailView extends screen(() => FriendDetailUI)<Params> {
  private player!: PlayerInfo;
  private hasDetails = false;

  protected override createChildren(): void {
    onSingleTap(this.btn_add, () => this.unlessRobot('竞技场守卫喵不可添加', this.addFriend));
    this.btn_visit.clickHandler = () => this.unlessRobot('竞技场守卫喵不可拜访', this.visit);
    this.btn_PK.clickHandler = () => this.unlessRobot('竞技场守卫喵不可比武', this.offerDuel);
    this.btn_del.clickHandler = () => this.deleteFriend();
    this.btn_close.clickHandler = () => this.leave();
    this.box_bg.on('click', this, this.leave);
    UIManager.addTipText(this.icon_fighting, '战斗力');
    UIManager.addTipItem(this.icon_money, SystemID.GOLD);
    this.loadPlayer();
  }

  override onParams(): void {
    this.loadPlayer();
  }

  private loadPlayer(): void {
    const player = GameData.FriendProxy.getCurDetailPlayer();
    this.player = player;
    this.hasDetails = false;
    // The details carry neither name nor avatar, so the basic data is requested first.
    player.showIn(this, () => this.refreshView());
    const showDetails = () => {
      this.hasDetails ||= player === this.player;
      this.refreshView();
    };
    player.hasDetailData(true, new Handler(this, showDetails));
  }

  refreshView(): void {
    const { FriendProxy } = GameData;
    const { player, hasDetails } = this;
    this.box_head.show(player);
    this.box_name.show(player);
    this.lab_fighting.text = hasDetails ? formatNum2Str(player.battleValue) : '';
    this.lab_money.text = hasDetails ? formatGold(player.money) : '';
    for (const position of POSITIONS) {
      const slot = this[`box_hero${position}`];
      slot.visible = hasDetails;
      if (hasDetails) slot.show(player.heroInfoDic.get(player.battleHeroes.get(position) ?? 0), false);
    }
    this.box_actions.visible = hasDetails;
    this.btn_del.visible = FriendProxy.isFriend(player.id);
    this.btn_add.visible = !this.btn_del.visible;
    this.btn_visit.visible = !isSelf(player.id);
  }

  private unlessRobot(refusal: string, act: () => void): void {
    if (this.player.isRobot) UIManager.showToast(refusal);
    else act.call(this);
  }

  private addFriend(): void {
    GameData.FriendProxy.requestAddFriend(this.player.id);
  }

  private deleteFriend(): void {
    GameData.FriendProxy.requestDelFriend(this.player.id);
    this.leave();
  }

  private visit(): void {
    GameData.VisitProxy.startVisit(this.player.id, 'FriendDetailView', { returnsToCard: this.params.type === 1 });
  }

  private offerDuel(): void {
    const { BattleFieldProxy, ItemProxy, UserProxy, tables } = GameData;
    const { id, amount } = duelCost(tables, UserProxy.userInfo.lv);
    const request = { player_id: this.player.id };
    const duel = () => {
      if (!ItemProxy.hasEnoughItem(id, amount)) UIManager.startup('GoldLessView');
      else BattleFieldProxy.requestBattle(BattleType.PK, 'c2s_challenge_player_request', request);
    };
    UIManager.showAlert(`是否花费${amount}${lookOf(id)?.name}进行比武`, duel, '提示', AlertInfoType.CANCEL_CONFIRM);
  }
}

export class FriendDetailViewMediator extends ScreenMediator<FriendDetailView> {
  override interests = [on(['s2c_add_friend_ret', 's2c_player_details_ret'], () => this.view.refreshView())];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FriendDetailView: Params;
  }
}
