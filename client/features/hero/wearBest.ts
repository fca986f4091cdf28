// The "wear best" button: asks the server to dress a hero in the best gear that no other hero wears.
import { betterEquips, betterTreasure, treasureSlot, wornEquips } from '../../../common/rules/equipment-best.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { player } from '../../model/player.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

const treasures = [
  ['talismans', 'c2s_magic_equip_take_off_request', 'c2s_magic_equip_put_on_request'],
  ['pets', 'c2s_pet_take_off_request', 'c2s_pet_put_on_request'],
] as const;
const requests = ['c2s_equip_put_on_req', ...treasures.map(([, , putOn]) => putOn)] as const;

export function wearBest(hero: HeroInfo): void {
  // Ignore taps until the previous tap's requests have been answered.
  if (requests.some(request => SocketManager.isAwaited(request))) return;
  const { tables } = GameData;
  const hero_id = hero.id;
  const worn = wornEquips(tables, player, hero_id);
  const equips = betterEquips(tables, player, hero_id);
  for (const { id, tplId } of equips) {
    const old = worn.get(tables.equipment_basics.templates.named(tplId)!.type);
    if (old) SocketManager.sendMsg('c2s_equip_take_off_req', { equip_id: old.id });
    SocketManager.sendMsg('c2s_equip_put_on_req', { hero_id, equip_id: id });
    if (GameTool.SIMULATE_LOGIN) simulatePutOn(hero_id, id);
  }

  let isDressed = equips.length === 0;
  for (const [kind, takeOff, putOn] of treasures) {
    const treasure = betterTreasure(tables, player, kind, hero);
    if (!treasure) continue;
    isDressed = false;
    GameData.StepProxy.send();
    if (hero[treasureSlot[kind]]) SocketManager.sendMsg(takeOff, { hero_id });
    SocketManager.sendMsg(putOn, { serial_id: treasure.id, hero_id });
  }
  if (isDressed) UIManager.showToast('暂无可穿戴的装备。');
}

/** Stands in for the server in the simulate mode: first the changed piece, then the reply. */
function simulatePutOn(hero_id: number, equip_id: number): void {
  const { facade, EquipProxy } = GameData;
  const { tplId: item_id, lv } = EquipProxy.getEquip(equip_id)!;
  facade.sendNotification('s2c_equip_update', { data: [{ equip_id, item_id, lv, hero_id }] });
  facade.sendNotification('s2c_equip_put_on_ret', { result: 0, code: 0, hero_id, equip_id });
}
