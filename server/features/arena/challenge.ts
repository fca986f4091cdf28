// One fight for a place, whether a human or a simulated player begins it.
import type { arena_rank_info } from '../../../common/messages.ts';
import { lineup } from '../../../common/rules/player.ts';
import { lineupPower } from '../../../common/rules/statistics.ts';
import type { Player } from '../../core/player.ts';
import type { Transaction } from '../../core/transaction.ts';
import { type Fight, fight, monsterSide, playerSide, type Side } from '../battle/index.ts';
import { guardOf, holderOf, isGuard, ladderIndexOf, offeredIndexes, seat } from './ladder.ts';

function opponentData(transaction: Transaction, rank: number): arena_rank_info {
  const id = holderOf(transaction, rank)!;
  // The client knows the guards from its table.
  if (isGuard(id)) return { rank, id, hero: [] };
  const { tables, record } = transaction.player(id)!;
  const hero = Array.from(lineup(record), ([pos, heroID]) => {
    const { lv, star } = record.heroes.get(heroID)!;
    return { id: heroID, lev: lv, star, pos };
  });
  return { rank, id, combat: lineupPower(tables, record), name: record.user.name, icon: record.user.avatar, hero };
}

export function sendLadder(player: Player): void {
  const data = offeredIndexes(player).map(index => opponentData(player.transaction, index));
  player.send('s2c_syn_arena_rank_info', { rank: ladderIndexOf(player), data });
}

function defendingSide({ transaction, tables }: Player, id: string): Side {
  if (!isGuard(id)) return playerSide(transaction.player(id)!);
  const guard = guardOf(tables, id)!;
  return monsterSide(tables, guard.heroes, { id: guard.id, name: guard.name, lv: guard.heroes[0]!.lv });
}

/** Fights the holder of an index. A win against a better place swaps the two, and the loser is told. */
export function challenge(attacker: Player, index: number): Fight {
  const { transaction } = attacker;
  const [own, defenderID] = [ladderIndexOf(attacker), holderOf(transaction, index)!];
  const battle = fight(attacker, defendingSide(attacker, defenderID));
  if (battle.isWin && index < own) {
    seat(transaction, attacker.id, index);
    seat(transaction, defenderID, own);
    if (transaction.game.online.has(defenderID)) sendLadder(transaction.player(defenderID)!);
  }
  return battle;
}
