import type { magic_equip_data, pet_data } from '../../../common/messages.ts';
import { rankTreasures } from '../../../common/rules/equipment-best.ts';
import { spareCopies } from '../../../common/rules/items.ts';
import type { Statistics, TreasureState } from '../../../common/rules/player.ts';
import {
  refuseTreasureLevel,
  refuseTreasureStep,
  treasureLevelCost,
  treasureLevelStatistics,
  treasureStepCopies,
  treasureStepStatistics,
} from '../../../common/rules/treasure.ts';
import type { TreasureTable } from '../../../common/tables/treasure.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { OwnedRecords } from '../../app/OwnedRecords.ts';
import { showGain } from '../../model/gains.ts';
import { isAllowed } from '../../model/isAllowed.ts';
import { player } from '../../model/player.ts';
import type { SendSteps } from '../../model/StepProxy.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { addFakeTreasures } from './fake-treasures.ts';
import type { Kind } from './kinds.ts';

const gainBetween = (before: Statistics, after: Statistics): Statistics => ({
  hp: after.hp - before.hp,
  atk: after.atk - before.atk,
  def: after.def - before.def,
});

/**
 * The player's talismans or pets, and what the player does to them. Levels show at once and reach the server in
 * batches through `StepProxy`. Steps and changes of wearer send the waiting levels first, and change nothing here:
 * the server's notices bring their outcome.
 */
export abstract class TreasureProxy extends FeatureProxy {
  protected abstract readonly kind: Kind;
  /** Worn or not, by serial id. A record stays the same object for as long as it is owned. */
  readonly owned = new OwnedRecords<TreasureState>();
  protected override readonly ownedRecords = [this.owned];

  private readonly sendLevels: SendSteps = (serial_id, add_lev, okHandler) =>
    SocketManager.sendMsg(`c2s_${this.kind.family}_advance_lev_request`, { serial_id, add_lev }, okHandler);

  get table(): TreasureTable {
    return GameData.tables[this.kind.table];
  }

  override simulateInit(): void {
    addFakeTreasures(this.owned, this.table);
  }

  /** Takes over the server's records, and keeps the levels that it may not know of yet. */
  update(data: readonly (magic_equip_data | pet_data)[]): void {
    for (const { serial_id: id = 0, config_id: tplId = 0, lev = 0, star: step = 0, hero_id: hero = 0 } of data) {
      const treasure = this.owned.get(id);
      const lv = GameData.StepProxy.levelOf(this.sendLevels, id, treasure?.lv, lev);
      this.owned.set(id, Object.assign(treasure ?? {}, { id, tplId, lv, step, hero }));
    }
    GameData.ReminderProxy.changeValue(this.kind.reminder);
  }

  remove(ids: readonly number[]): void {
    for (const id of ids) this.owned.delete(id);
    GameData.ReminderProxy.changeValue(this.kind.reminder);
  }

  canUpLv(treasure: TreasureState, showAlert = false): boolean {
    return isAllowed(refuseTreasureLevel(GameData.tables, player, treasure), showAlert);
  }

  canUpStep(treasure: TreasureState, showAlert = false): boolean {
    return isAllowed(refuseTreasureStep(GameData.tables, player, treasure), showAlert);
  }

  /** Buys one level. False when that is not allowed: the player is told why. */
  requestLvUp(id: number): boolean {
    const { table, kind } = this;
    const treasure = this.owned.get(id);
    if (!treasure || !this.canUpLv(treasure, true)) return false;
    const before = treasureLevelStatistics(table, treasure);
    const cost = treasureLevelCost(table, table.templates.named(treasure.tplId)!.quality, treasure.lv);
    GameData.StepProxy.take(this.sendLevels, id, cost, kind.batchDelayMs);
    Object.assign(treasure, { lv: treasure.lv + 1 });
    showGain(gainBetween(before, treasureLevelStatistics(table, treasure)));
    return true;
  }

  /** Asks for one step, paid with the first spare copies. False when that is not allowed: the player is told why. */
  requestStepUp(id: number): boolean {
    const treasure = this.owned.get(id);
    const request = `c2s_${this.kind.family}_advance_star_request` as const;
    if (!treasure || SocketManager.isAwaited(request) || !this.canUpStep(treasure, true)) return false;
    const spares = rankTreasures(GameData.tables, spareCopies(this.owned, treasure.tplId));
    const copies = spares.slice(0, treasureStepCopies(this.table, treasure)).map(copy => copy.id);
    GameData.StepProxy.send();
    return SocketManager.sendMsg(request, {
      serial_id: id,
      comsume_serial_id: copies,
      add_star: 1,
    });
  }

  /** Shows what the present step has added to the one before. */
  showStepGain(id: number): void {
    const treasure = this.owned.get(id);
    if (!treasure?.step) return;
    const before = treasureStepStatistics(this.table, treasure, treasure.step - 1);
    showGain(gainBetween(before, treasureStepStatistics(this.table, treasure)), ResManifest.masterUpSound);
  }

  /** Takes the treasure from whoever wears it, and puts it on the hero. */
  requestPutOn(id: number, heroID: number): void {
    this.requestTakeOff(id);
    SocketManager.sendMsg(`c2s_${this.kind.family}_put_on_request`, { serial_id: id, hero_id: heroID });
  }

  /** Sends no take-off for a treasure that nobody wears. */
  requestTakeOff(id: number): void {
    GameData.StepProxy.send();
    const wearer = this.owned.get(id)?.hero;
    if (wearer) SocketManager.sendMsg(`c2s_${this.kind.family}_take_off_request`, { hero_id: wearer });
  }
}
