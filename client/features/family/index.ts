// Families: finding or founding one, its members, donations and shop.
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { type ScreenEntry, UIManager } from '../../ui/UIManager.ts';
import { commands } from './commands.ts';
import { DonateProxy } from './DonateProxy.ts';
import { FamilyCreateView, FamilyCreateViewMediator } from './FamilyCreateView.ts';
import { FamilyDonateView, FamilyDonateViewMediator } from './FamilyDonateView.ts';
import { FamilyEventView, FamilyEventViewMediator } from './FamilyEventView.ts';
import { FamilyListView, FamilyListViewMediator } from './FamilyListView.ts';
import { FamilyMemberView, FamilyMemberViewMediator } from './FamilyMemberView.ts';
import { FamilyNoticeView } from './FamilyNoticeView.ts';
import { FamilyProxy } from './FamilyProxy.ts';
import { FamilyShopProxy } from './FamilyShopProxy.ts';
import { FamilyShopView, FamilyShopViewMediator } from './FamilyShopView.ts';
import { FamilyView, FamilyViewMediator, TURTLE_SKELETON } from './FamilyView.ts';

const fullScreen = { isFullScreen: true, effect: 'static' } as const;

const toListWithoutFamily = () => (GameData.FamilyProxy.myFamilyID ? undefined : UIManager.startup('FamilyListView'));

function refuseWithoutFamily(): false | undefined {
  if (GameData.FamilyProxy.myFamilyID) return undefined;
  UIManager.showToast('请先加入家族');
  return false;
}

/** A popup that needs the island beneath it. If the island is not open, the popup follows once it is. */
const aboveIsland: Pick<ScreenEntry, 'detour' | 'sound'> = {
  sound: true,
  detour(params, name) {
    if (UIManager.has('FamilyView')) return undefined;
    return UIManager.startup('FamilyView', { openHandler: () => UIManager.startup(name as 'FamilyEventView', params) });
  },
};

export const family: Feature = {
  screens: [
    { view: FamilyListView, mediator: FamilyListViewMediator, sound: true },
    { view: FamilyCreateView, mediator: FamilyCreateViewMediator, sound: true },
    {
      view: FamilyView,
      mediator: FamilyViewMediator,
      ...fullScreen,
      sound: true,
      resources: [TURTLE_SKELETON],
      detour: toListWithoutFamily,
    },
    { view: FamilyMemberView, mediator: FamilyMemberViewMediator, ...aboveIsland },
    { view: FamilyEventView, mediator: FamilyEventViewMediator, ...aboveIsland },
    { view: FamilyNoticeView, sound: true },
    {
      view: FamilyDonateView,
      mediator: FamilyDonateViewMediator,
      ...fullScreen,
      resources: [ResManifest.boxCanRewardAni],
    },
    { view: FamilyShopView, mediator: FamilyShopViewMediator, sound: true, detour: refuseWithoutFamily },
  ],
  proxies: [FamilyProxy, DonateProxy, FamilyShopProxy],
  commands,
};
