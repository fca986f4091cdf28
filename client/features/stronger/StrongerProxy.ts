import { FunctionId } from '../../../common/enums/functions.ts';
import { GuideActionCustom } from '../../../common/enums/guide.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { type ScreenParams, UIManager } from '../../ui/UIManager.ts';

/** The jump codes of the offer card. The advice entries use function ids as theirs. */
export const OfferCode = { FirstRecharge: 1, MonthCard: 2, EquipShop: 4 } as const;

function openStarTab(wayBack: ScreenParams) {
  const openLv = GameData.tables.hero.star_openlv;
  if (GameData.UserProxy.hasLv(openLv)) return UIManager.startup('HeroStrongView', { ...wayBack, type: 1 });
  UIManager.showToast(`英雄升星${openLv}级开启`);
  return false;
}

const jumps: Readonly<Record<number, (wayBack: ScreenParams) => unknown>> = {
  [FunctionId.Adventure]: wayBack => UIManager.startup('AdventureView', wayBack),
  [FunctionId.Draw]: wayBack => UIManager.startup('DrawView', wayBack),
  [FunctionId.EquipDungeon]: wayBack => UIManager.startup('EquipDungeonView', wayBack),
  [FunctionId.EquipResolve]: wayBack =>
    UIManager.startup('HeroDetailView', { ...wayBack, guideAction: GuideActionCustom.Equip }),
  [FunctionId.HeroLevel]: wayBack => UIManager.startup('HeroStrongView', { ...wayBack, type: 0 }),
  [FunctionId.HeroStar]: openStarTab,
  [OfferCode.FirstRecharge]: wayBack => UIManager.startup('FirstRechargeView', wayBack),
  [OfferCode.MonthCard]: wayBack => UIManager.startup('MonthCardView', wayBack),
  [OfferCode.EquipShop]: wayBack => UIManager.startup('EquipShopView', wayBack),
};

/** The guide's jumps to other screens, and the way back from them. */
export class StrongerProxy extends FeatureProxy {
  static override readonly NAME = 'StrongerProxy';
  /** The position of the card that was shown last, from 0. */
  target = 0;

  /** Opens the screen of a jump code, whose closing brings the guide back. Returns false if it does not open. */
  gotoStronger(code: number): boolean {
    const jump = jumps[code];
    return !jump || !!jump({ closeHandler: () => this.backStrongerView() });
  }

  private backStrongerView(): void {
    GameTool.log('回到任务界面');
    UIManager.startup('StrongerView', { type: this.target });
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    StrongerProxy: StrongerProxy;
  }
}
