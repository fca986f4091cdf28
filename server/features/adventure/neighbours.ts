import { RankingType } from '../../../common/enums/ranking.ts';
import { lineupPower } from '../../../common/rules/statistics.ts';
import type { Dice } from '../../core/dice.ts';
import type { Player } from '../../core/player.ts';
import { topPlayers } from '../ranking/standings.ts';

/** The ids of the `count` other players whose line-ups are nearest to the player's in power, in random order. */
export function neighboursOf(player: Player, count: number, dice: Dice): string[] {
  const power = lineupPower(player.tables, player.record);
  const ranked = topPlayers(player.transaction.game, RankingType.battleValue, Number.POSITIVE_INFINITY);
  const firstWeaker = ranked.findIndex(({ value }) => value < power);
  const place = firstWeaker < 0 ? ranked.length : firstWeaker;
  const nearest = ranked
    .slice(Math.max(0, place - count - 1), place + count)
    .filter(({ id, value }) => id !== player.id && value > 0)
    .sort((a, b) => Math.abs(a.value - power) - Math.abs(b.value - power))
    .slice(0, count);
  return dice.several(nearest, count).map(({ id }) => id);
}
