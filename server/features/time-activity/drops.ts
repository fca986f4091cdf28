// The timed drops: while the rounds of an exchange shop run, wins may bring its token.
import { TimeActivityID } from '../../../common/enums/time-activity.ts';
import { exchangeToken } from '../../../common/rules/shop-limited.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import type { Player } from '../../core/player.ts';
import { openRuns, runFields, runsBegunSince } from './schedule.ts';

export function syncDrops(player: Player, since: number): void {
  for (const run of runsBegunSince(player.transaction, TimeActivityID.TimitDrop, since)) {
    const drop = [{ id: exchangeToken(player.tables.global_shop.tokens, run), amount: 1 }];
    player.send('s2c_syn_xianshidiaoluo_info', { ...runFields(run), drop });
  }
}

/** The tokens of one win, often none. The caller gives them with its other rewards. */
export function drawTokens(player: Player): ItemInfo[] {
  const { activity_reward, global_shop } = player.tables;
  const { percent, least, most } = activity_reward.drop;
  return openRuns(player.transaction, TimeActivityID.TimitDrop).flatMap(run => {
    const dice = player.dice('timed drop');
    if (dice.number(1, 100) > percent) return [];
    return [{ id: exchangeToken(global_shop.tokens, run), amount: dice.number(least, most) }];
  });
}
