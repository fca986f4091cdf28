import { FamilyShopType } from '../../../common/enums/family.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';

export class FamilyShopProxy extends FeatureProxy {
  static override readonly NAME = 'FamilyShopProxy';
  /** How often the player has bought each goods, by `FamilyShopType` and goods id. */
  readonly buyInfoDic = new Dictionary<Dictionary<number>>();

  override newDay(): void {
    this.buyInfoDic.get(FamilyShopType.Static)?.clear();
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    FamilyShopProxy: FamilyShopProxy;
  }
}
