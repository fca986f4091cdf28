import { SystemID } from '../../../common/ids.ts';
import { findSite, holdLengthMs, type MineSite, mineOutput, nextExtension } from '../../../common/rules/mine.ts';
import { HOUR, SECOND } from '../../../common/time.ts';
import { formatTime } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { getMineIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { closeOnTaps } from './controls.ts';
import { GrabbingMineMessageUI } from './GrabbingMineMessageUI.ts';
import { isOwnHold, type MineNotifyInfo } from './GrabbingMineProxy.ts';

interface Params {
  /** The page's id. */
  page: number;
  site: number;
}

/** One site in detail: its holder, what it yields, and the buttons to take, extend or give up its hold. */
export class GrabbingMineMessageView extends screen(() => GrabbingMineMessageUI)<Params> {
  private site!: MineSite;

  protected override createChildren(): void {
    closeOnTaps(this);
    this.btn_grabbing.clickHandler = () => this.occupy();
    this.btn_addTime.clickHandler = () => GameData.GrabbingMineProxy.buyAddTime(this.site.area);
    this.btn_giveUp.clickHandler = () => this.giveUp();
    this.box_topmenu.setItem(SystemID.MONEY, SystemID.VITALITY);
  }

  protected override onOpen(): void {
    this.site = findSite(GameData.tables, { chapterID: this.params.page, site: this.params.site })!;
    const { mineName, mineIcon, mineProgress, mineCost } = this.site.mine;
    this.lab_title.text = mineName;
    this.img_mine.skin = getMineIcon(mineIcon);
    this.lab_period.text = `${GameData.tables.mine_grabbing.timeCD / SECOND}秒`;
    this.list_box.show([...mineProgress], (cell, [timeMs, reward]) => cell.show(timeMs, reward));
    this.list_grabbingCost.show(mineCost, (cell, cost) => cell.show(cost));
    this.refreshView();
  }

  refreshView(): void {
    const { tables, GrabbingMineProxy } = GameData;
    const { area } = this.site;
    const hold = GrabbingMineProxy.getHold(this.site);
    const ownHold = hold && isOwnHold(hold) ? hold : undefined;
    this.box_player.show(hold, '战:');
    this.lab_none.visible = !hold;
    this.box_take.visible = !ownHold;
    this.box_own.visible = !!ownHold;
    this.lab_hasTime.text = `${holdLengthMs(tables, area, hold?.buyTimes ?? 0) / HOUR}小时`;
    this.progress_reward.value = timeHeld(hold) / holdLengthMs(tables, area);
    this.showOutput(ownHold);
    if (ownHold) this.showExtension(ownHold);
    this.refreshTime();
  }

  /** Counts the time held. A hold that has run out is freed here, without waiting for the server. */
  refreshTime(): void {
    const hold = GameData.GrabbingMineProxy.getHold(this.site);
    this.lab_time.text = formatTime(timeHeld(hold));
    if (!hold || GameData.getNowTime() <= hold.finishTime) return;
    GameData.GrabbingMineProxy.release(hold);
    this.refreshView();
    GameData.facade.sendNotification('refreshGrabbingMineView');
  }

  /** Only the player's own hold counts extensions and science. Any other site shows the income of a plain hold. */
  private showOutput(ownHold: MineNotifyInfo | undefined): void {
    const { tables, GrabbingMineProxy } = GameData;
    const output = (ms: number) => mineOutput(tables, this.site.mine, ms, ownHold ? GrabbingMineProxy.scienceLV : 0);
    const lengthMs = holdLengthMs(tables, this.site.area, ownHold?.buyTimes ?? 0);
    this.list_goods.show(output(tables.mine_grabbing.timeCD), (cell, goods) => cell.show(goods));
    this.list_getReward.show(output(lengthMs), (cell, goods) => cell.show(goods));
  }

  private showExtension({ area, buyTimes }: MineNotifyInfo): void {
    const extension = nextExtension(GameData.tables, area, buyTimes);
    this.lab_addTime.text = `延长至${holdLengthMs(GameData.tables, area, buyTimes + 1) / HOUR}小时`;
    this.btn_addTime.gray = !extension;
    this.box_addTimeCost.visible = !!extension;
    if (extension) this.box_addTimeCost.show(extension.addTimeCost[0]!);
  }

  private occupy(): void {
    if (GameData.GrabbingMineProxy.playerMineDic.has(this.site.area)) {
      UIManager.showToast('已拥有矿场，不能占领该矿');
      return;
    }
    GameData.GrabbingMineProxy.toGrabbingMine(this.site);
    UIManager.shutdown(this);
  }

  private giveUp(): void {
    GameData.GrabbingMineProxy.giveUpGrabbing(this.site.area);
    UIManager.shutdown(this);
  }
}

const timeHeld = (hold: MineNotifyInfo | undefined) => (hold ? GameData.getNowTime() - hold.startTime : 0);

export class GrabbingMineMessageViewMediator extends ScreenMediator<GrabbingMineMessageView> {
  override interests = [
    on(
      [
        's2c_mine_buy_extend_response',
        's2c_mine_give_up_response',
        's2c_mine_occupy_response',
        's2c_mine_get_chapter_response',
      ],
      () => this.view.refreshView(),
    ),
    on('SECOND_LOOP', () => this.view.refreshTime()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    GrabbingMineMessageView: Params;
  }
}
