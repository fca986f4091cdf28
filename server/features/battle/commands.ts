// Free fights without reward, for the operator console of a game in development.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Player } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { fight, monsterSide, playerSide } from './index.ts';

export function duel(player: Player, opponent: Player): void {
  fight(player, playerSide(opponent)).send();
}

/** Against the prison guard of a planet level. */
export function guard(player: Player, planetLv: number): void {
  const { name, lv, monsters } =
    player.tables.map_lamp_boss.boss.get(planetLv) ?? refuse(MSG_ERROR_CODE.eEC_GM_ArgError);
  fight(player, monsterSide(player.tables, monsters, { name, lv })).send();
}
