// The page of the consecutive recharge: a tab for each daily amount, and under it a row for each length of streak.
import { ShopItemListType } from '../../../common/enums/shop.ts';
import { TimeActivityID } from '../../../common/enums/time-activity.ts';
import { RewardStatus } from '../../../common/enums/welfare.ts';
import type { ActivityTier } from '../../../common/tables/time-activity.ts';
import { box } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { ListTabView } from '../../ui/common/ListTabView.ts';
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
import type { TimeActivityInfo } from './TimeActivityInfo.ts';

const ContinuityRechargeUI = layout('ui.TimeActivity.ContinuityRechargeUI', {
  box_page: box(timeLimitedPageMargins, {
    img_header: header('streak', '连续充值'),
    img_board: boardBelow(226),
    list_type: list(() => ListTabView, { repeatY: 1, gap: 4, width: 634, centerX: 0, top: 250 }),
    list_reward: list(() => RewardRowView, tierList(328)),
  }),
});

export class ContinuityRechargeView extends screen(() => ContinuityRechargeUI)<ActivityPageParams> {
  /** The daily amount of the selected tab, in fen; undefined for the first tab. */
  private selectedLevel: number | undefined;

  private get activity() {
    return activityOf(TimeActivityID.ContinuityRecharge, this.params);
  }

  protected override onOpen(): void {
    this.checkEffective();
    UIManager.listItemSlide(this.list_reward);
  }

  checkEffective(): void {
    requestMissingTable(this.activity);
    this.refreshView();
  }

  select(level: number | undefined): void {
    this.selectedLevel = level;
    this.refreshView();
  }

  /** While the tiers are on their way, and once the activity is over, the page stays as it is. */
  refreshView(): void {
    const { activity } = this;
    if (!activity?.table || activity.baseData.isOver) return;
    const { table } = activity;
    const levels = [...new Set(table.map(({ level }) => level))];
    const tiersOf = (level: number) => table.filter(tier => tier.level === level);
    const selected = this.selectedLevel ?? levels[0] ?? 0;
    const statusOf = (tier: ActivityTier) => activity.statusOf(tier);
    this.lab_line.text = `已连续充值${activity.streakOf(selected)}天`;
    this.list_type.show(levels, (cell, level) => {
      const hasDot = tiersOf(level).map(statusOf).includes(RewardStatus.RECEIVE);
      cell.show(`满${yuan(level)}元`, level === selected, hasDot, () => this.select(level));
    });
    this.list_reward.show(byClaimState(tiersOf(selected), statusOf), (cell, tier) =>
      cell.show({
        text: tierText(activity, tier),
        rewards: tier.rewards,
        status: statusOf(tier),
        claim: () => checkRunning(this.activity) && this.activity.requestReward(tier),
        missLabel: '充 值',
        go: () => checkRunning(this.activity) && UIManager.startup('ShopView', { shopType: ShopItemListType.RECHARGE }),
      }),
    );
  }
}

/** Today's payments show only on the streak's next day, and not once they have completed a day of their own. */
function tierText(activity: TimeActivityInfo, tier: ActivityTier): string {
  const { level, day } = tier;
  const { recharge } = activity.status;
  const progress = day === activity.streakOf(level) + 1 && recharge < level ? recharge : 0;
  return `连续${day}天充值满${yuan(level)}元${stateText(activity.statusOf(tier), yuan(progress), yuan(level))}`;
}

export class ContinuityRechargeViewMediator extends ScreenMediator<ContinuityRechargeView> {
  override interests = [
    on(['s2c_syn_lianchongfanli', 's2c_player_login_complete_notify'], () => this.view.checkEffective()),
    on('s2c_lianchongfanli_reward_ret', () => this.view.select(undefined)),
    on(
      [
        's2c_lianchongfanli_get_reward_ret',
        's2c_syn_lianchongfanli_recharge',
        's2c_recharge_success_notify',
        'NEW_DAY_COME',
      ],
      () => this.view.refreshView(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    ContinuityRechargeView: ActivityPageParams;
  }
}
