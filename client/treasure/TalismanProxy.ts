/*
 * Keeps the player's talismans in one collection, which the base class also receives. A simulated
 * sign-in makes them up from the `magic_equip` table.
 */
import type { TreasureState } from '../../common/rules/player.ts';
import { Belongings } from '../app/Belongings.ts';
import { FeatureProxy } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { makeUp } from './makeUp.ts';

export class TalismanProxy extends FeatureProxy {
  static override readonly NAME = 'TalismanProxy';
  /** By serial id, worn or not. */
  readonly talismanInfoDic = new Belongings<TreasureState>();
  /**
   * Holds the same object as `talismanInfoDic`, which must therefore be initialised first.
   */
  protected override readonly belongings = [this.talismanInfoDic];

  override simulateInit(): void {
    makeUp(this.talismanInfoDic, GameData.tables.magic_equip);
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    TalismanProxy: TalismanProxy;
  }
}
