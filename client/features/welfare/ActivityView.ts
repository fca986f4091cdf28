// The welfare hub. A new page is a line in `pages`, and a screen with `layer: 'activityLayer'` and an `inWelfareHub` detour.
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { type HubPage, HubScreen } from '../../ui/common/HubScreen.ts';

interface WelfarePage extends HubPage {
  /** Asked when the hub opens; a page without it is always listed. */
  readonly isListed?: () => boolean;
}

/** In menu order. */
const pages: readonly WelfarePage[] = [
  {
    view: 'MonthCardView',
    title: '月卡',
    icon: 'res/mainactivitymenu/yueka.png',
    background: 'res/scenebg/yuekacjjj1.jpg',
    count: () => GameData.ReminderProxy.getMonthCardGift(),
    isListed: () => GameTool.EnableRecharge,
  },
  {
    view: 'VipView',
    title: 'VIP',
    icon: 'res/mainactivitymenu/vip_14.png',
    background: 'res/scenebg/vip_01.jpg',
    count: () => GameData.ReminderProxy.getVipGift(),
    isListed: () => GameTool.EnableRecharge,
  },
  {
    view: 'GrowFundView',
    title: '成长基金',
    icon: 'res/mainactivitymenu/chengzhangjj.png',
    background: 'res/scenebg/growfund_1.png',
    count: () => GameData.ReminderProxy.getGrowFund(),
    isListed: () => GameTool.EnableRecharge && !GameData.GrowFundProxy.isPaidOut(),
  },
  {
    view: 'FirstRechargeView',
    title: '首次充值',
    icon: 'res/mainactivitymenu/shouchong_1.png',
    count: () => GameData.ReminderProxy.getFirstRecharge(),
    isListed: () => GameTool.EnableRecharge && !GameData.RechargeProxy.hasGotFirstRechargeReward,
  },
  // The cumulative rewards are built, but not on offer.
  {
    view: 'RechargeView',
    title: '充值返利',
    icon: 'res/mainactivitymenu/leichong.png',
    count: () => GameData.ReminderProxy.getTotalRecharge(),
    isListed: () => false,
  },
  {
    view: 'DailyGiftView',
    title: '每日限购',
    icon: 'res/mainactivitymenu/meirilibao.png',
    isListed: () => GameTool.EnableRecharge && GameTool.EnableTmpDailyGift,
  },
  {
    view: 'DailyRechargeView',
    title: '',
    icon: 'res/mainactivitymenu/meirilibao.png',
    isListed: () => GameTool.EnableRecharge && !GameTool.EnableTmpDailyGift,
  },
  {
    view: 'GetPowerView',
    title: '豪华宴会',
    icon: 'res/mainactivitymenu/haohuayanhui.png',
    background: 'res/scenebg/yanhui.jpg',
    count: () => GameData.ReminderProxy.getPower(),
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

export class ActivityView extends HubScreen {
  protected override readonly host = 'activityLayer';
  private readonly menuArr = pages.filter(page => page.isListed?.() ?? true);

  protected override createChildren(): void {
    super.createChildren();
    GameData.ReminderProxy.registerReminder(this, 'ACTIVITY', () => this.box_menu.refreshReminder());
  }

  protected override listPages(): readonly HubPage[] {
    return this.menuArr;
  }
}
