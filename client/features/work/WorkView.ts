import { SystemID } from '../../../common/ids.ts';
import { formatTime } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { clock } from '../../engine/core/clock.ts';
import { Point } from '../../engine/core/geometry.ts';
import type { Node } from '../../engine/display/node.ts';
import { flyCoin } from '../../ui/common/coins.ts';
import { SCROLL_THUMB } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import type { StaffRow } from './WorkEmployeeItemView.ts';
import { WorkUI } from './WorkUI.ts';

type WorkViewMode = 'counter' | 'employee';

const PAYMENT_FLIGHT_MS = 1000;
/** After a collection the top bar waits this long for the first coins to land. */
const TOP_BAR_DELAY_MS = 2000;

const stagePosition = (node: Node) => node.toStage(new Point());

interface Params {
  /** The player returns from an employee's home. */
  isBack?: boolean;
}

/** The dessert shop: customers at the counter, and beneath them either the income or the staff. */
export class WorkView extends screen(() => WorkUI)<Params, { mode: WorkViewMode; scrollBarValue: number }> {
  private viewMode: WorkViewMode = 'counter';

  protected override createChildren(): void {
    const { WorkProxy, VisitProxy, tables } = GameData;
    this.btn_close.clickHandler = () => this.leave();
    this.btn_getreward.clickHandler = () => WorkProxy.requestReward();
    this.btn_employee.clickHandler = () => this.onChangeMode('employee');
    this.btn_back.clickHandler = () => this.onChangeMode('counter');
    this.box_work.payHandler = bubble => this.takePayment(bubble);
    this.box_topmenu.setItem(SystemID.GOLD, SystemID.FOOD, false, true);
    this.list_employee.scrollBar.skin = SCROLL_THUMB;
    UIManager.addTipHelp(this.btn_help, tables.adventure.helpDesc);
    VisitProxy.backView = 'WorkView';
    WorkProxy.requestWorkData();
    this.updateWorkReward(false);
    this.updateLabels();
    this.onChangeMode((this.params.isBack && this.viewData.mode) || 'counter');
  }

  protected override onOpened(): void {
    const { GuideProxy, facade } = GameData;
    GuideProxy.registerGuide('work.collect', this.btn_getreward);
    GuideProxy.registerGuide('work.close', this.btn_close);
    facade.sendNotification(EnumCoreNotify.StartGuide);
    this.box_work.init();
  }

  protected override onClose(): void {
    this.box_work.hideCustomers();
  }

  protected override onClosed(): void {
    this.viewData.mode = this.viewMode;
    this.viewData.scrollBarValue = this.list_employee.scrollBar.value;
  }

  private onChangeMode(mode: WorkViewMode): void {
    this.viewMode = mode;
    this.box_counter.visible = mode === 'counter';
    this.box_employee.visible = mode === 'employee';
    if (mode !== 'employee') return;
    const { slave, maxHeroNum } = GameData.WorkProxy;
    const rows: StaffRow[] = ['owner', ...slave.map(id => ({ id }))];
    if (rows.length < maxHeroNum) rows.push('vacancy');
    this.list_employee.show(rows, (cell, row) => cell.show(row));
    if (this.params.isBack) clock.afterFrames(2, this, this.restoreScroll);
  }

  private restoreScroll(): void {
    this.list_employee.scrollBar.value = this.viewData.scrollBarValue ?? 0;
  }

  /** Shows the income of this moment. An update rolls the numbers instead of setting them. */
  updateWorkReward(isUpdate: boolean): void {
    this.list_hanguprewards.show(GameData.WorkProxy.getReward(), (cell, { id, amount }) => {
      const isNew = !cell.img_item.skin;
      cell.img_item.skin = getItemIcon(id);
      if (isNew) UIManager.addTipItem(cell, id);
      UIManager.addNumberChangeEffect(cell.lab_itemnum, amount, { stepScale: isUpdate && !isNew ? 0 : -1 });
    });
  }

  updateLabels(): void {
    const { WorkProxy } = GameData;
    this.lab_hanguptime.text = `已打工时间:${formatTime(WorkProxy.getWorkTime())}`;
    this.lab_heronum.text = this.lab_employee.text = `${WorkProxy.workerCount}/${WorkProxy.maxHeroNum}`;
  }

  /** Sends the collected gold flying to the top bar, and starts over with an empty shop. */
  zeroWorkStatus(gold: number): void {
    if (gold) {
      UIManager.showGoldCollect(gold, this.goldPosition, stagePosition(this.box_topmenu.img_item1));
      GameData.SoundProxy.playSound(ResManifest.getGoldSound);
    }
    GameData.WorkProxy.requestWorkData();
    clock.after(TOP_BAR_DELAY_MS, this, () => this.box_topmenu.refreshView());
  }

  /** A customer's coin earns nothing. Its landing is only the moment at which the shown income catches up. */
  private takePayment(bubble: Node): void {
    if (this.viewMode !== 'counter') return;
    const land = () => GameData.facade.sendNotification(EnumCoreNotify.WORK_UPDATA);
    flyCoin(stagePosition(bubble), this.goldPosition, PAYMENT_FLIGHT_MS, land);
  }

  private get goldPosition(): Point {
    return stagePosition(this.list_hanguprewards.cellAt(0)!.img_item);
  }
}

export class WorkViewMediator extends ScreenMediator<WorkView> {
  override interests = [
    on('s2c_work_collect_reward_response', ({ result, rewards }) => {
      if (!result) this.view.zeroWorkStatus(rewards.find(({ id }) => id === SystemID.GOLD)?.amount ?? 0);
    }),
    on('s2c_player_login_complete_notify', () => this.view.box_topmenu.refreshView()),
    on('WORK_UPDATA', () => this.view.updateWorkReward(true)),
    on('FRAME_LOOP', ms => this.view.isOpened && this.view.box_work.update(ms)),
    on(['SECOND_LOOP', 's2c_work_data_response'], () => this.view.updateLabels()),
    on(['s2c_add_friend_ret', 's2c_send_friend_reward_ret', 's2c_player_login_complete_notify'], () =>
      this.view.list_employee.refresh(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    WorkView: Params;
  }
}
