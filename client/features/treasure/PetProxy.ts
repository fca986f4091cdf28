import { PET } from './kinds.ts';
import { TreasureProxy } from './TreasureProxy.ts';

export class PetProxy extends TreasureProxy {
  static override readonly NAME = 'PetProxy';
  protected override readonly kind = PET;
  readonly petInfoDic = this.owned;
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    PetProxy: PetProxy;
  }
}
