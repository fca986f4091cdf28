import { RecycleType } from '../../../common/enums/recycle.ts';
import { sumItems } from '../../../common/rules/items.ts';
import { type Recyclable, recyclables, recycleReturns } from '../../../common/rules/recycle.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { player } from '../../model/player.ts';

const REQUESTS: Readonly<Record<RecycleType, (ids: number[], item: ItemInfo[]) => void>> = {
  [RecycleType.EquipResolve]: equip_id => GameData.ItemProxy.requestGains('c2s_equip_resolve_req', { equip_id }),
  [RecycleType.HeroReborn]: ([id]) => GameData.ItemProxy.requestGains('c2s_hero_reset_request', { id }),
  [RecycleType.HeroPieceResolve]: (_, item) => GameData.ItemProxy.requestGains('c2s_hero_soul_resolve_req', { item }),
  [RecycleType.MagicEquipResolve]: serial_id =>
    GameData.ItemProxy.requestGains('c2s_magic_equip_decompose_request', { serial_id }),
  [RecycleType.MagicEquipReborn]: serial_id =>
    GameData.ItemProxy.requestGains('c2s_magic_equip_reset_request', { serial_id }),
  [RecycleType.PetResolve]: serial_id => GameData.ItemProxy.requestGains('c2s_pet_decompose_request', { serial_id }),
  [RecycleType.PetReborn]: serial_id => GameData.ItemProxy.requestGains('c2s_pet_reset_request', { serial_id }),
};

/**
 * Sends recycles, and shows the returns of each successful one exactly once.
 *
 * A successful reply schedules the reward popup for the end of the frame. An open recycle screen hears the same reply,
 * holds the popup back while its effect plays, and releases it when the effect ends or the screen closes.
 */
export class RecycleProxy extends FeatureProxy {
  static override readonly NAME = 'RecycleProxy';
  /** The returns of the rebirths under way, by hero id, because their replies name none. */
  private readonly previews = new Map<number, readonly ItemInfo[]>();
  /** Returns that the server has given and the reward popup has not shown yet. */
  private unshown: ItemInfo[] = [];

  getCandidates(type: RecycleType): Recyclable[] {
    return recyclables(GameData.tables, player, type);
  }

  requestRecycle(type: RecycleType, things: readonly Recyclable[]): void {
    // The preview counts the levels that still wait, so the server must get them first.
    GameData.StepProxy.send();
    if (type === RecycleType.HeroReborn) for (const hero of things) this.previews.set(hero.id, recycleReturns([hero]));
    const items = things.map(({ id, amount }) => ({ id, amount }));
    REQUESTS[type](
      items.map(({ id }) => id),
      items,
    );
  }

  /** Adds the returns of a hero's rebirth, which has succeeded. */
  addRebirth(heroID: number): void {
    this.addReturns(this.previews.get(heroID) ?? []);
    this.previews.delete(heroID);
  }

  addReturns(returns: readonly ItemInfo[]): void {
    this.unshown = sumItems(this.unshown, returns);
  }

  holdReturns(): void {
    clock.cancel(this, this.showReturns);
  }

  releaseReturns(): void {
    clock.atFrameEnd(this, this.showReturns);
  }

  private showReturns(): void {
    GameData.ItemProxy.push(this.unshown.splice(0));
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    RecycleProxy: RecycleProxy;
  }
}
