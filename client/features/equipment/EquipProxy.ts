import type { player_equip_data } from '../../../common/messages.ts';
import type { EquipState } from '../../../common/rules/player.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { OwnedRecords } from '../../app/OwnedRecords.ts';

/** The player's equipment, worn or not. */
export class EquipProxy extends FeatureProxy {
  static override readonly NAME = 'EquipProxy';
  /** By serial id. */
  readonly equipInfoDic = new OwnedRecords<EquipState>();
  protected override readonly ownedRecords = [this.equipInfoDic];

  override simulateInit(): void {
    for (const [i, item_id] of [500001, 501001, 502001].entries()) {
      this.updateEquip({ equip_id: 100_000 + i, item_id, lv: 1 });
    }
  }

  updateEquip({ equip_id: id = 0, item_id: tplId = 0, lv = 0, hero_id: hero = 0 }: player_equip_data): void {
    this.equipInfoDic.set(id, Object.assign(this.equipInfoDic.get(id) ?? {}, { id, tplId, lv, hero }));
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    EquipProxy: EquipProxy;
  }
}
