// Purchases for money, VIP levels, and the paid offers of the welfare hub.
import type { Feature } from '../../app/feature.ts';
import { GameTool } from '../../app/GameTool.ts';
import { inWelfareHub } from '../../ui/hubs.ts';
import { commands } from './commands.ts';
import { DailyGiftView, DailyGiftViewMediator } from './DailyGiftView.ts';
import { DailyRechargeView, DailyRechargeViewMediator } from './DailyRechargeView.ts';
import { FirstRechargeView, FirstRechargeViewMediator } from './FirstRechargeView.ts';
import { GrowFundProxy } from './GrowFundProxy.ts';
import { GrowFundView, GrowFundViewMediator } from './GrowFundView.ts';
import { MonthCardProxy } from './MonthCardProxy.ts';
import { MonthCardView, MonthCardViewMediator } from './MonthCardView.ts';
import { RechargeProxy } from './RechargeProxy.ts';
import { RechargeView, RechargeViewMediator } from './RechargeView.ts';
import { VIPProxy } from './VIPProxy.ts';
import { VipView, VipViewMediator } from './VipView.ts';

/**
 * What the registrations of all these pages have in common. The entries below spread it first and
 * then add their own view, mediator and sound. The detour sends a request for one of the pages to
 * the welfare hub.
 */
const page = {
  layer: 'activityLayer',
  effect: 'static',
  resources: ['res/atlas/res/recharge.atlas'],
  detour: inWelfareHub(),
} as const;
/** While recharge is off, asking for such a page is refused. Asking for the others opens the hub on its first page. */
const guardedPage = { ...page, detour: inWelfareHub(() => GameTool.EnableRecharge) };

/**
 * The VIP page, the recharge page, the first recharge and the daily recharge use guardedPage, so
 * they depend on GameTool.EnableRecharge. The daily gift, the month card and the growth fund use
 * the plain page and can still lead to the hub when recharge is off. A new page needs the same
 * choice. The proxies listed here hold the state that the commands write to, so a proxy used in
 * commands.ts must be in this list.
 */
export const recharge: Feature = {
  screens: [
    { ...guardedPage, view: VipView, mediator: VipViewMediator },
    { ...guardedPage, view: RechargeView, mediator: RechargeViewMediator, sound: true },
    { ...guardedPage, view: FirstRechargeView, mediator: FirstRechargeViewMediator, sound: true },
    { ...guardedPage, view: DailyRechargeView, mediator: DailyRechargeViewMediator, sound: true },
    { ...page, view: DailyGiftView, mediator: DailyGiftViewMediator, sound: true },
    { ...page, view: MonthCardView, mediator: MonthCardViewMediator },
    { ...page, view: GrowFundView, mediator: GrowFundViewMediator, sound: true },
  ],
  proxies: [RechargeProxy, VIPProxy, MonthCardProxy, GrowFundProxy],
  commands,
};
