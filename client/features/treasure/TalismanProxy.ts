import { TALISMAN } from './kinds.ts';
import { TreasureProxy } from './TreasureProxy.ts';

export class TalismanProxy extends TreasureProxy {
  static override readonly NAME = 'TalismanProxy';
  protected override readonly kind = TALISMAN;
  readonly talismanInfoDic = this.owned;
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    TalismanProxy: TalismanProxy;
  }
}
