import type { TreasureState } from '../../../common/rules/player.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { OwnedRecords } from '../../app/OwnedRecords.ts';
import { addFakeTreasures } from './fake-treasures.ts';

export class PetProxy extends FeatureProxy {
  static override readonly NAME = 'PetProxy';
  /** All the player's pets, worn or not, by serial id. */
  readonly petInfoDic = new OwnedRecords<TreasureState>();
  protected override readonly ownedRecords = [this.petInfoDic];

  override simulateInit(): void {
    addFakeTreasures(this.petInfoDic, GameData.tables.pet_equip);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    PetProxy: PetProxy;
  }
}
