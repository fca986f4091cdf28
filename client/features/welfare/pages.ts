// The pages of the welfare hub. A new page is an entry here, and a screen with `layer: 'activityLayer'` and an
// `inWelfareHub` detour.
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import type { HubPage } from '../../ui/common/HubScreen.ts';

export interface WelfarePage extends HubPage {
  /** Asked when the hub opens; a page without it is always listed. */
  readonly isListed?: () => boolean;
  /** Asked at each selection: the page leaves the menu as soon as this holds. */
  readonly isUsedUp?: () => boolean;
  /** Its button on the home tells what waits, so the hub's button there does not. */
  readonly hasHomeButton?: boolean;
}

/**
 * Whether a page of paid offers is listed. While the server sells nothing, it is only for players to whom it still gives
 * what they have paid for.
 */
const isOffered = (stillGives = false) => GameTool.EnableRecharge && (stillGives || !GameData.RechargeProxy.isClosed);

/** In menu order. The red dot of the hub's button on the home sums these counts. */
export const welfarePages: readonly WelfarePage[] = [
  {
    view: 'SignInView',
    title: '每日签到',
    icon: 'res/mainactivitymenu/meiriqiandao.png',
    count: () => GameData.ReminderProxy.getSign(),
  },
  {
    view: 'LevelGiftView',
    title: '等级礼包',
    icon: 'res/mainactivitymenu/shengjilibao.png',
    count: () => GameData.ReminderProxy.getLevelGift(),
    isUsedUp: () => GameData.ActivityProxy.levelGiftNeedDel(),
  },
  {
    view: 'MonthCardView',
    title: '月卡',
    icon: 'res/mainactivitymenu/yueka.png',
    background: 'res/scenebg/yuekacjjj1.jpg',
    count: () => GameData.ReminderProxy.getMonthCardGift(),
    isListed: () => isOffered(GameData.MonthCardProxy.hasCard()),
  },
  {
    view: 'VipView',
    title: 'VIP',
    icon: 'res/mainactivitymenu/vip_14.png',
    background: 'res/scenebg/vip_01.jpg',
    count: () => GameData.ReminderProxy.getVipGift(),
    // The gift of level 0 is for everybody.
    isListed: () => isOffered(GameData.UserProxy.userInfo.getVip() > 0 || GameData.VIPProxy.countClaimable() > 0),
  },
  {
    view: 'GrowFundView',
    title: '成长基金',
    icon: 'res/mainactivitymenu/chengzhangjj.png',
    background: 'res/scenebg/growfund_1.png',
    count: () => GameData.ReminderProxy.getGrowFund(),
    isListed: () => isOffered(GameData.GrowFundProxy.isUnlocked) && !GameData.ActivityProxy.growFundNeedDel(),
  },
  {
    view: 'FirstRechargeView',
    title: '首次充值',
    icon: 'res/mainactivitymenu/shouchong_1.png',
    count: () => GameData.ReminderProxy.getFirstRecharge(),
    isListed: () => GameTool.EnableRecharge && GameData.RechargeProxy.offersFirstGift,
  },
  {
    view: 'RechargeView',
    title: '充值返利',
    icon: 'res/mainactivitymenu/leichong.png',
    count: () => GameData.ReminderProxy.getTotalRecharge(),
    isUsedUp: () => GameData.ActivityProxy.rechargeNeedDel(),
  },
  {
    view: 'DailyGiftView',
    title: '每日限购',
    icon: 'res/mainactivitymenu/meirilibao.png',
    isListed: () => isOffered() && GameTool.EnableTmpDailyGift,
  },
  {
    view: 'DailyRechargeView',
    title: '',
    icon: 'res/mainactivitymenu/meirilibao.png',
    isListed: () => isOffered() && !GameTool.EnableTmpDailyGift,
  },
  {
    view: 'GetPowerView',
    title: '豪华宴会',
    icon: 'res/mainactivitymenu/haohuayanhui.png',
    background: 'res/scenebg/yanhui.jpg',
    count: () => GameData.ReminderProxy.getPower(),
    hasHomeButton: true,
    isListed: () => GameTool.EnableGetPower,
  },
  {
    view: 'CollectView',
    title: '添加到桌面送好礼',
    icon: 'res/mainactivitymenu/shoucangyouli.png',
    isListed: () => GameTool.EnableFavorite,
  },
  {
    view: 'InviteFriendView',
    title: '疯狂朋友圈',
    icon: 'res/mainactivitymenu/haoyouyaoqing.png',
    isListed: () => GameTool.EnablePlatformFriend,
  },
  {
    view: 'ActivationCodeView',
    title: '激活码',
    icon: 'res/mainactivitymenu/jihuoma.png',
    isListed: () => GameTool.EnableActivation,
  },
];
