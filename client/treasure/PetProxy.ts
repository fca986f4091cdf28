import type { TreasureState } from '../../common/rules/player.ts';
import { Belongings } from '../app/Belongings.ts';
import { FeatureProxy } from '../app/feature.ts';

export class PetProxy extends FeatureProxy {
  static override readonly NAME = 'PetProxy';
  /** By serial id, worn or not. */
  readonly petInfoDic = new Belongings<TreasureState>();
  protected override readonly belongings = [this.petInfoDic];
}

declare module '../app/GameData.ts' {
  interface Proxies {
    PetProxy: PetProxy;
  }
}
