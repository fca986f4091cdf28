// News that runs across the screen of everybody who is online.
import { MessageEventID } from '../../../common/enums/inbox.ts';
import type { Player } from '../../core/player.ts';

const { FORTUNE, SVAE, RARE_EQUIP, RARE_TALISMAN, RARE_PET } = MessageEventID;
const COMMONEST_FIRST: readonly number[] = [FORTUNE, SVAE, RARE_EQUIP, RARE_TALISMAN, RARE_PET];

/** Announces an event of the news table. Its first parameter is the player's name; `params` follow. */
export function announce({ record, transaction, id }: Player, event: number, ...params: (string | number)[]): void {
  const data = { prefab_id: event, content_param: [record.user.name, ...params.map(String)] };
  transaction.announce(id, COMMONEST_FIRST.indexOf(event), 's2c_notice_notify', { data });
}
