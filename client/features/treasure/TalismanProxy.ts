import type { TreasureState } from '../../../common/rules/player.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { OwnedRecords } from '../../app/OwnedRecords.ts';
import { addFakeTreasures } from './fake-treasures.ts';

export class TalismanProxy extends FeatureProxy {
  static override readonly NAME = 'TalismanProxy';
  /** All the player's talismans, worn or not, by serial id. */
  readonly talismanInfoDic = new OwnedRecords<TreasureState>();
  protected override readonly ownedRecords = [this.talismanInfoDic];

  override simulateInit(): void {
    addFakeTreasures(this.talismanInfoDic, GameData.tables.magic_equip);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    TalismanProxy: TalismanProxy;
  }
}
