// What the parks and the limited draw have in common.
import { MessageEventID } from '../../../common/enums/inbox.ts';
import { SSR_QUALITY } from '../../../common/rules/recruit.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import type { Player } from '../../core/player.ts';
import { announce } from '../inbox/notices.ts';

/** A draw this close to its free time is free: the client's clock may run a little ahead, and already says so. */
export const FREE_GRACE_MS = 2000;

export const isSSR = (player: Player, id: number): boolean =>
  player.tables.hero.information.get(id)?.quality === SSR_QUALITY;

/** Gives what was drawn. An SSR hero is news for everyone, which names the place by its function id. */
export function givePrize(player: Player, prize: ItemInfo, functionID: number): void {
  player.give([prize]);
  if (isSSR(player, prize.id)) announce(player, MessageEventID.SVAE, functionID, prize.id);
}
