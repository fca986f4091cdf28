import { FeatureProxy } from '../../app/feature.ts';

export class BattleFieldProxy extends FeatureProxy {
  static override readonly NAME = 'BattleFieldProxy';
  /** A battle is being played. */
  inBattle = false;
  /** One has come from the server and is not over. */
  hasBattle = false;
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    BattleFieldProxy: BattleFieldProxy;
  }
}
