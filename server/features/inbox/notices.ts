// News that runs across the screen of everybody who is online.
import type { Player } from '../../core/player.ts';
import { EVERYONE } from '../../core/transaction.ts';

/** Announces an event of the news table. Its first parameter is the player's name; `params` follow. */
export function announce(player: Player, event: number, ...params: readonly (string | number)[]): void {
  const content_param = [player.record.user.name, ...params.map(String)];
  player.transaction.send(EVERYONE, 's2c_notice_notify', { data: { prefab_id: event, content_param } });
}
