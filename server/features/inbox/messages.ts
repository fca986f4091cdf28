// Inbox messages: short reports of what happened to a player. Their texts are in the news table.

import { MessageEventID } from '../../../common/enums/inbox.ts';
import type { message_data } from '../../../common/messages.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { SECOND } from '../../../common/time.ts';
import { numberArg } from '../../core/command-args.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { profileOf } from '../user/profiles.ts';

interface Message {
  id: number;
  event: number;
  time: number;
  params: readonly string[];
  items: readonly ItemInfo[];
  /** The id of the player whom the message is about; empty for a system message. */
  source: string;
}

const MAX_MESSAGES = 50;

const inboxes = playerRecord('messages', () => ({ lastID: 0, readUntil: 0, messages: [] as Message[] }), ['readUntil']);

/** Adds a message to a player's inbox. The name of `source` becomes the first parameter of its text. */
export function leaveMessage(
  player: Player,
  event: number,
  source?: Player,
  items: readonly ItemInfo[] = [],
  moreParams: readonly (string | number)[] = [],
): void {
  const inbox = inboxes(player);
  const params = [...(source ? [source.record.user.name] : []), ...moreParams.map(String)];
  const message = { id: ++inbox.lastID, event, time: player.transaction.now, params, items, source: source?.id ?? '' };
  inbox.messages = [...inbox.messages, message].slice(-MAX_MESSAGES);
  player.send('s2c_new_message_notify', { data: messageData(player, message) });
}

function messageData(player: Player, { id, event, time, params, items, source }: Message): message_data {
  const profile = source ? profileOf(player.transaction, source) : undefined;
  return {
    id,
    source_id: source || 0,
    figure_url: profile?.avatar,
    source_lev: profile?.lv,
    prefab_id: event,
    create_time: time,
    content_param: [...params],
    items: [...items],
  };
}

export const messages: Feature = {
  commands: {
    /** Shows an event in the push dialog: "send_news 2005 汤圆". */
    send_news(player, event, ...content_param) {
      player.send('s2c_news_notify', { data: { prefab_id: numberArg(event), content_param } });
    },
  },

  join(player) {
    leaveMessage(player, MessageEventID.WELCOME);
  },

  /** A player who is far into the game read the welcome long ago. */
  prepare(player) {
    inboxes(player).readUntil = player.transaction.now;
  },

  signIn(player) {
    const { tables, transaction, record } = player;
    const inbox = inboxes(player);
    const away = Math.max(record.loginTime, record.logoutTime, inbox.readUntil);
    inbox.messages = inbox.messages.filter(({ time }) => transaction.now - time < tables.news.mailTime * SECOND);
    player.send('s2c_message_list_notify', {
      messages: inbox.messages.map(message => messageData(player, message)),
      // This flag makes the client open the inbox, for messages that arrived while the player was away.
      has_unread_message: inbox.messages.some(({ time }) => time > away),
    });
  },
};
