/*
 * Keeps the player's pets, and fills the collection from the `pet_equip` table when a simulated
 * sign-in has no server to send them.
 */
import type { TreasureState } from '../../common/rules/player.ts';
import { Belongings } from '../app/Belongings.ts';
import { FeatureProxy } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { makeUp } from './makeUp.ts';

export class PetProxy extends FeatureProxy {
  static override readonly NAME = 'PetProxy';
  /** By serial id, worn or not. */
  readonly petInfoDic = new Belongings<TreasureState>();
  /**
   * Must stay below `petInfoDic`: fields are initialised in order.
   */
  protected override readonly belongings = [this.petInfoDic];

  override simulateInit(): void {
    makeUp(this.petInfoDic, GameData.tables.pet_equip);
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    PetProxy: PetProxy;
  }
}
