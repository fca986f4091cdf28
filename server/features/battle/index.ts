// What features call to have a fight. It changes nothing that a player owns: the caller charges and rewards.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { playerSide } from './sides.ts';
import { canFight, simulate } from './simulation/simulate.ts';
import type { Outcome, Side } from './simulation/types.ts';

export { monsterSide, playerSide, withBonus, withStart } from './sides.ts';
export type { Combatant, CombatantOutcome, Outcome, Side } from './simulation/types.ts';

/** A decided fight. The caller sends its record once, at the point where its client expects it among the notices. */
export interface Fight extends Outcome {
  /** `drops` are only shown; the caller gives them. */
  send(drops?: readonly ItemInfo[]): void;
  sendAfterReply(drops?: readonly ItemInfo[]): void;
}

const history = playerRecord('battle', () => ({ fights: 0 }));

/** Has the player attack, by default with its default formation. Refuses when a side has nobody to fight. */
export function fight(player: Player, defender: Side, attacker: Side = playerSide(player)): Fight {
  if (!canFight(attacker) || !canFight(defender)) refuse(MSG_ERROR_CODE.eEC_BattleArray_EmptyIsInvalid);
  const battle_id = ++history(player).fights;
  const { record, outcome } = simulate(player.tables, attacker, defender, player.dice('fight'));
  const notice = (drop_info: readonly ItemInfo[] = []) => ({ ...record, battle_id, drop_info });
  return {
    ...outcome,
    send: drops => player.send('s2c_battle_notify', notice(drops)),
    sendAfterReply: drops => player.sendAfterReply('s2c_battle_notify', notice(drops)),
  };
}
