// The round buttons in the two rows at the top of the home.
import { TimeActivityID, TimeActivityType } from '../../../common/enums/time-activity.ts';
import { globalShopType } from '../../../common/rules/shop-limited.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { UIManager } from '../../ui/UIManager.ts';

export interface ActivityButton {
  /** The control's name in `MainActivityMenuView`. */
  readonly name: `btn_${string}`;
  /** The picture's name in res/mainactivitymenu/. */
  readonly icon: string;
  readonly open: () => unknown;
  /** Asked every second; a button without it is always there. */
  readonly isShown?: () => boolean;
  /** The button comes and goes with `isShown`. Any other stays away, once it has gone, until the rows open anew. */
  readonly comesBack?: boolean;
  /** Whether the glow ring shows. Asked when the rows open and when a red-dot value changes. */
  readonly hasRing?: () => boolean;
}

/** From this level on a player finds the customer service only in the more menu. */
const SERVICE_HIDDEN_FROM_LV = 30;

const hasDesktopGift = () => GameData.ReminderProxy.getCollect() > 0;
const hasActivity = () => GameData.TimeActivityProxy.filterActivity().length > 0;

function exchangeButton(name: ActivityButton['name'], type: TimeActivityType): ActivityButton {
  const shopType = globalShopType(TimeActivityID.LimitShop, type);
  return {
    name,
    icon: 'xianshiduihuan',
    open() {
      if (GameData.GlobalShopProxy.getRounds(shopType)?.isAvailable) UIManager.startup('LimitShopView', { type });
      else UIManager.showToast('当前暂无活动开启');
    },
    isShown: () => GameData.GlobalShopProxy.hasOpen(shopType),
    comesBack: true,
  };
}

const upperRow: readonly ActivityButton[] = [
  {
    name: 'btn_active',
    icon: 'huodong',
    open: () => UIManager.startup('ActivityView'),
    hasRing: () => GameData.ReminderProxy.getActive() > 0,
  },
  {
    name: 'btn_task',
    icon: 'renwu',
    open: () => UIManager.startup('DailyView'),
    hasRing: () => GameData.ReminderProxy.getDaily() > 0,
  },
  {
    name: 'btn_fortune',
    icon: 'zhaocaijinbao',
    open: () => UIManager.startup('FortuneView'),
    hasRing: () => GameData.ReminderProxy.getFortune() > 0,
  },
  { name: 'btn_ranking', icon: 'paihangbang_1', open: () => UIManager.startup('RankingView') },
  {
    name: 'btn_getPower',
    icon: 'haohuayanhui',
    open: () => UIManager.startup('GetPowerView'),
    isShown: () => GameData.ReminderProxy.getPower() > 0,
    comesBack: true,
    hasRing: () => true,
  },
  {
    name: 'btn_worldboss',
    icon: 'world_boss-10',
    open: () => UIManager.startup('WorldBossView'),
    isShown: () => GameData.WorldBossProxy.isBossBattleAvailable(),
    comesBack: true,
    hasRing: () => true,
  },
  {
    name: 'btn_limitDraw',
    icon: 'limitdraw',
    open: () => UIManager.startup('LimitDrawView'),
    hasRing: () => GameData.ReminderProxy.getLimitDrawReward() > 0,
  },
];

const lowerRow: readonly ActivityButton[] = [
  {
    name: 'btn_timeActivity',
    icon: 'xianshihuodong',
    open: () => (hasActivity() ? UIManager.startup('TimeActivityView') : UIManager.showToast('当前暂无活动开启')),
    isShown: () => GameTool.EnableLimitActivity && hasActivity(),
    hasRing: () => GameData.ReminderProxy.getTimeActivity() > 0,
  },
  {
    name: 'btn_serverOpen',
    icon: 'qirimubiao',
    open: () => UIManager.startup('ServerOpenTargetView'),
    isShown: () => GameData.getNowTime() < GameData.ServerOpenTargetProxy.dates.rewardDeadTime,
    hasRing: () => GameData.ReminderProxy.getServerOpenTargets() > 0,
  },
  {
    name: 'btn_firstRecharge',
    icon: 'shouchong_1',
    open: () => UIManager.startup('FirstRechargeView'),
    isShown: () => GameTool.EnableRecharge && GameData.RechargeProxy.offersFirstGift,
    hasRing: () => GameData.ReminderProxy.getFirstRecharge() > 0,
  },
  {
    name: 'btn_vip',
    icon: 'yueka',
    open: () => UIManager.startup('MonthCardView'),
    isShown: () => GameTool.EnableRecharge && !GameData.RechargeProxy.isClosed && !GameData.MonthCardProxy.hasCard(),
  },
  {
    name: 'btn_limitBuy',
    icon: 'meirilibao',
    open: () => UIManager.startup(GameTool.EnableTmpDailyGift ? 'DailyGiftView' : 'DailyRechargeView'),
    isShown: () => !GameData.RechargeProxy.isClosed && GameData.MonthCardProxy.hasCard(),
    comesBack: true,
  },
  {
    name: 'btn_collect',
    icon: 'shoucangyouli',
    open: () => UIManager.startup('CollectView'),
    isShown: hasDesktopGift,
    hasRing: hasDesktopGift,
  },
  exchangeButton('btn_limitShop', TimeActivityType.Days),
  exchangeButton('btn_limitShop1', TimeActivityType.background),
  {
    name: 'btn_service',
    icon: 'quan_1',
    open: () => UIManager.startup('ServiceView'),
    isShown: () => !GameData.UserProxy.hasLv(SERVICE_HIDDEN_FROM_LV),
  },
];

export const activityRows = { boxLeft1: upperRow, boxLeft2: lowerRow } as const;
