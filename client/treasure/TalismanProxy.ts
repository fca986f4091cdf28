import type { TreasureState } from '../../common/rules/player.ts';
import { Belongings } from '../app/Belongings.ts';
import { FeatureProxy } from '../app/feature.ts';

export class TalismanProxy extends FeatureProxy {
  static override readonly NAME = 'TalismanProxy';
  /** By serial id, worn or not. */
  readonly talismanInfoDic = new Belongings<TreasureState>();
  protected override readonly belongings = [this.talismanInfoDic];
}

declare module '../app/GameData.ts' {
  interface Proxies {
    TalismanProxy: TalismanProxy;
  }
}
