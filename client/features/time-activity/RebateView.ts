// The pages of the four rebates with one list of tiers. They are one screen; `rebates` holds their differences.
import { ShopItemListType } from '../../../common/enums/shop.ts';
import {
  dailyRebates,
  type SpendingID,
  spendingFamilies,
  TimeActivityID,
} from '../../../common/enums/time-activity.ts';
import type { Goal } from '../../../common/rules/time-activity.ts';
import { startOfDay } from '../../../common/time.ts';
import { formatTime } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { box } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import type { NotificationName } from '../../facade/facade.ts';
import { byClaimState, RewardRowView } from '../../ui/common/RewardRowView.ts';
import { timeLimitedPageMargins } from '../../ui/hubs.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import {
  type ActivityPageParams,
  activityOf,
  boardBelow,
  checkRunning,
  header,
  requestMissingTable,
  stateText,
  tierList,
  yuan,
} from './page-parts.ts';

const { AddConsume, AddRecharge, DailyConsume, VitalityRebate } = TimeActivityID;

interface Rebate {
  readonly id: TimeActivityID;
  readonly requirement: (amount: number) => string;
  /** The caption of the button of a tier that is not reached, and where it leads. */
  readonly missLabel: string;
  readonly go: (params: ActivityPageParams) => unknown;
}

const toItemShop = {
  missLabel: '前 往',
  go: () => UIManager.startup('ShopView', { shopType: ShopItemListType.ITEM }),
};

const rebates = {
  AddConsume: { id: AddConsume, requirement: money => `累计消费满${money}钻石`, ...toItemShop },
  DailyConsume: { id: DailyConsume, requirement: money => `今日消费满${money}钻石`, ...toItemShop },
  AddRecharge: {
    id: AddRecharge,
    requirement: money => `累计充值满${money}元`,
    missLabel: '充 值',
    go: () => UIManager.startup('ShopView', { shopType: ShopItemListType.RECHARGE }),
  },
  VitalityRebate: {
    id: VitalityRebate,
    requirement: vitality => `今日消费满${vitality}体力`,
    missLabel: '前 往',
    go: ({ type }): unknown =>
      UIManager.startup('PlanetMapView', { closeHandler: () => UIManager.startup('VitalityRebateView', { type }) }),
  },
} satisfies Record<string, Rebate>;

const rebateUI = (name: string, scene: string, title: string, line?: string) =>
  layout(`ui.TimeActivity.${name}`, {
    box_page: box(timeLimitedPageMargins, {
      img_header: header(scene, title, line),
      img_board: boardBelow(226),
      list_reward: list(() => RewardRowView, tierList(250)),
    }),
  });

const AddConsumeUI = rebateUI('AddConsumeUI', 'receipt', '累计钻石消费', '活动期间累计钻石消耗');
const AddRechargeUI = rebateUI('AddRechargeUI', 'hoard', '累计充值金额', '活动期间累计充值金额');
const DailyConsumeUI = rebateUI('DailyConsumeUI', 'table-edge', '钻石消费');
const VitalityRebateUI = rebateUI('VitalityRebateUI', 'treadmill', '体力消耗');

abstract class RebateView extends screen(() => AddConsumeUI)<ActivityPageParams> {
  protected abstract readonly rebate: Rebate;

  private get activity() {
    return activityOf(this.rebate.id, this.params);
  }

  protected override onOpen(): void {
    this.checkEffective();
    UIManager.listItemSlide(this.list_reward);
  }

  checkEffective(): void {
    requestMissingTable(this.activity);
    this.refreshView();
  }

  /** While the tiers are on their way, and once the activity is over, the list stays as it is. */
  refreshView(): void {
    this.refreshTime();
    const { activity } = this;
    if (!activity?.table || activity.baseData.isOver) return;
    const { id, requirement, missLabel } = this.rebate;
    const isPaid = id === AddRecharge;
    const progress = isPaid ? yuan(activity.status.recharge) : activity.status.consume;
    const tiers = byClaimState(activity.table, tier => activity.statusOf(tier));
    this.list_reward.show(tiers, (cell, tier) => {
      const status = activity.statusOf(tier);
      const total = isPaid ? yuan(tier.level) : tier.level;
      cell.show({
        text: requirement(total) + stateText(status, progress, total),
        rewards: tier.rewards,
        status,
        claim: () => this.onBtnGetClick(tier),
        missLabel,
        go: () => checkRunning(this.activity) && this.rebate.go(this.params),
      });
    });
  }

  refreshTime(): void {
    if (!dailyRebates.includes(this.rebate.id)) return;
    const now = GameData.getNowTime();
    const left = this.activity?.baseData.isAvailable ? startOfDay(now, 1) - now : 0;
    this.lab_line.text = `下次重置时间:${formatTime(left)}`;
  }

  private onBtnGetClick(tier: Goal): void {
    const { activity } = this;
    if (!checkRunning(activity)) return;
    if (activity.id === VitalityRebate && GameData.ItemProxy.isBagFull('EQUIPMENT')) {
      UIManager.showToast('背包已满，请回收闲置装备');
      UIManager.startup('RecycleEquipView');
      return;
    }
    activity.requestReward(tier);
  }
}

export class AddConsumeView extends RebateView {
  protected override readonly rebate: Rebate = rebates.AddConsume;
}

export class AddRechargeView extends RebateView {
  protected override readonly rebate: Rebate = rebates.AddRecharge;
  static override get ui() {
    return AddRechargeUI;
  }
}

export class DailyConsumeView extends RebateView {
  protected override readonly rebate: Rebate = rebates.DailyConsume;
  static override get ui() {
    return DailyConsumeUI;
  }
}

export class VitalityRebateView extends RebateView {
  protected override readonly rebate: Rebate = rebates.VitalityRebate;
  static override get ui() {
    return VitalityRebateUI;
  }
}

class RebateViewMediator extends ScreenMediator<RebateView> {
  protected listen(sync: NotificationName, changes: readonly NotificationName[]) {
    return [
      on([sync, 's2c_player_login_complete_notify'], () => this.view.checkEffective()),
      on([...changes, 's2c_update_player_attribute_notify', 'NEW_DAY_COME'], () => this.view.refreshView()),
      on('SECOND_LOOP', () => this.view.refreshTime()),
    ];
  }

  protected listenToSpending(id: SpendingID) {
    const family = spendingFamilies[id];
    return this.listen(`s2c_${family}_data_notify`, [
      `s2c_${family}_get_conf_response`,
      `s2c_${family}_new_reward_notify`,
      `s2c_${family}_get_reward_response`,
      's2c_vitality_consume_notify',
    ]);
  }
}

export class AddConsumeViewMediator extends RebateViewMediator {
  override interests = this.listenToSpending(AddConsume);
}

export class DailyConsumeViewMediator extends RebateViewMediator {
  override interests = this.listenToSpending(DailyConsume);
}

export class VitalityRebateViewMediator extends RebateViewMediator {
  override interests = this.listenToSpending(VitalityRebate);
}

export class AddRechargeViewMediator extends RebateViewMediator {
  override interests = this.listen('s2c_syn_leichongfanli', [
    's2c_leichongfanli_reward_ret',
    's2c_leichongfanli_get_reward_ret',
    's2c_syn_leichongfanli_recharge',
    's2c_recharge_success_notify',
  ]);
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    AddConsumeView: ActivityPageParams;
    AddRechargeView: ActivityPageParams;
    DailyConsumeView: ActivityPageParams;
    VitalityRebateView: ActivityPageParams;
  }
}
