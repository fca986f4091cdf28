import { SystemID } from '../../../common/ids.ts';
import type { player_equip_data } from '../../../common/messages.ts';
import {
  equipLevelCost,
  equipStatistics,
  heroMasterLevel,
  mainStatistic,
  masterBonus,
  refuseEquipLevel,
  refuseEquipLevelsUpTo,
  refuseEquipStep,
} from '../../../common/rules/equipment.ts';
import type { EquipState } from '../../../common/rules/player.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { OwnedRecords } from '../../app/OwnedRecords.ts';
import { clock } from '../../engine/core/clock.ts';
import { isAllowed } from '../../model/isAllowed.ts';
import { player } from '../../model/player.ts';
import type { SendSteps } from '../../model/StepProxy.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { STATISTIC_LOOKS, UPGRADE_SHOW_TIME_MS } from './presentation.ts';

const sendLevels: SendSteps = (equip_id, lv, okHandler) =>
  SocketManager.sendMsg('c2s_equip_lv_up_req', { equip_id, lv }, okHandler);

/**
 * The player's equipment, worn or not, and what the player does to it. Levels show at once and reach the server in
 * batches through `StepProxy`; steps and changes of wearer are requests whose outcome the server's notices bring.
 */
export class EquipProxy extends FeatureProxy {
  static override readonly NAME = 'EquipProxy';
  /** All the player's equipment, by serial id. */
  readonly equipInfoDic = new OwnedRecords<EquipState>();
  protected override readonly ownedRecords = [this.equipInfoDic];

  override simulateInit(): void {
    for (const [i, item_id] of [500001, 501001, 502001].entries()) {
      this.updateEquip({ equip_id: 100_000 + i, item_id, lv: 1 });
    }
  }

  getEquip(id: number): EquipState | undefined {
    return this.equipInfoDic.get(id);
  }

  /** Takes over the server's record, and keeps the levels that it may not know of yet. */
  updateEquip({ equip_id: id = 0, item_id: tplId = 0, lv: level = 0, hero_id: hero = 0 }: player_equip_data): void {
    const equip = this.getEquip(id);
    const lv = GameData.StepProxy.levelOf(sendLevels, id, equip?.lv, level);
    this.equipInfoDic.set(id, Object.assign(equip ?? {}, { id, tplId, lv, hero }));
  }

  /** Raises a piece by as many of `addLv` levels as the gold covers. False when by none: the player is told why. */
  requestEquipLvUp(equipID: number, addLv = 1): boolean {
    const { tables, StepProxy } = GameData;
    const equip = this.getEquip(equipID);
    if (!equip || !isAllowed(refuseEquipLevelsUpTo(tables, player, equip, addLv), true)) return false;
    const before = { ...equip };
    const masterBefore = heroMasterLevel(tables, player, equip.hero);
    while (equip.lv < before.lv + addLv && !refuseEquipLevel(tables, player, equip)) {
      StepProxy.take(sendLevels, equipID, [{ id: SystemID.GOLD, amount: equipLevelCost(tables, equip.lv) }]);
      Object.assign(equip, { lv: equip.lv + 1 });
    }
    showLevelGain(before, equip);
    if (heroMasterLevel(tables, player, equip.hero) > masterBefore) this.announceMasterLevelSoon(equipID);
    this.sendNotification('EQUIP_LEVEL_UP');
    return true;
  }

  /** `isRetry`: the player has just bought a missing material, so a further shortage stays silent. */
  requestStepUp(equipID: number, isRetry = false): void {
    const { tables } = GameData;
    const equip = this.getEquip(equipID);
    // Ignore a double tap, which would pay for a second step-up.
    if (!equip || SocketManager.isAwaited('c2s_equip_step_up_req') || UIManager.has('UpgradeSuccessView')) return;
    if (!isAllowed(refuseEquipStep(tables, player, equip), !isRetry, () => this.requestStepUp(equipID, true))) return;
    const { toStepID } = tables.advanced_lvup.steps.named(equip.tplId)!;
    const result = { id: equipID, oldValue: equip.tplId, newValue: toStepID };
    SocketManager.sendMsg('c2s_equip_step_up_req', { equip_id: equipID }, () =>
      UIManager.startup('UpgradeSuccessView', result),
    );
  }

  /** Takes the piece from whoever wears it. The server frees what the hero wore in its slot. */
  requestPutOn(equipID: number, heroID: number): void {
    if (SocketManager.isAwaited('c2s_equip_put_on_req')) return;
    this.requestTakeOff(equipID);
    SocketManager.sendMsg('c2s_equip_put_on_req', { hero_id: heroID, equip_id: equipID });
  }

  requestTakeOff(equipID: number): void {
    if (this.getEquip(equipID)?.hero) SocketManager.sendMsg('c2s_equip_take_off_req', { equip_id: equipID });
  }

  /** The banner waits for the level's own toast. Further levels neither postpone nor cancel it. */
  private announceMasterLevelSoon(equipID: number): void {
    if (clock.isPending(this, this.announceMasterLevel)) return;
    clock.after(UPGRADE_SHOW_TIME_MS, this, this.announceMasterLevel, [equipID]);
  }

  private announceMasterLevel(equipID: number): void {
    const heroID = this.getEquip(equipID)?.hero ?? 0;
    const bonus = masterBonus(GameData.tables, heroID, heroMasterLevel(GameData.tables, player, heroID));
    if (bonus) UIManager.startup('EquipSuitUpView', { bonus });
  }
}

function showLevelGain(before: EquipState, after: EquipState): void {
  const [old, now] = [equipStatistics(GameData.tables, before), equipStatistics(GameData.tables, after)];
  const statistic = mainStatistic(now);
  UIManager.showToastProperty(STATISTIC_LOOKS[statistic].gainPicture, now[statistic] - old[statistic]);
  GameData.SoundProxy.playSound(ResManifest.lvUpSound);
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    EquipProxy: EquipProxy;
  }
}

declare module '../../facade/facade.ts' {
  interface Notifications {
    /** A piece has gained levels that the server doesn't know of yet. */
    EQUIP_LEVEL_UP: undefined;
  }
}
