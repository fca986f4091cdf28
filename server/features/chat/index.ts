// The world chat. A simulated player says something every few minutes.

import { ChatChannelID } from '../../../common/enums/chat.ts';
import { TaskType } from '../../../common/enums/welfare.ts';
import type { chat_record } from '../../../common/messages.ts';
import { MSG_ERROR_CODE, type ResultCode } from '../../../common/result.ts';
import { decodeContent, encodeContent } from '../../../common/rules/chat.ts';
import { itemCount } from '../../../common/rules/items.ts';
import { textWidth } from '../../../common/rules/rename.ts';
import type { ChatChannel } from '../../../common/tables/chat.ts';
import type { Tables } from '../../../common/tables.ts';
import { MINUTE, SECOND } from '../../../common/time.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { EVERYONE, sharedRecord, type Transaction } from '../../core/transaction.ts';
import { simulatedPlayers } from '../simulated/index.ts';
import { profileOf } from '../user/profiles.ts';
import { countProgress } from '../welfare/progress.ts';

/** The latest lines of the world chat, newest first. */
const history = sharedRecord('chat', () => ({ lines: [] as chat_record[] }));
const speakers = playerRecord('chat', () => ({ last: 0 }), ['last']);

function say(transaction: Transaction, speaker: string, content: string): void {
  const { name, avatar, vip } = profileOf(transaction, speaker)!;
  const record = { player_id: speaker, name, figure_url: avatar, vip_lev: vip, create_time: transaction.now, content };
  const chat = history(transaction);
  const { chat_data: kept = 0 } = transaction.game.tables.chat.channels.get(ChatChannelID.WORLD) ?? {};
  chat.lines = [record, ...chat.lines].slice(0, kept);
  transaction.send(EVERYONE, 's2c_new_chat_notify', { channel: ChatChannelID.WORLD, record });
}

/** Line breaks and text-direction controls are forbidden, because they could fake a line by another player. */
const FORBIDDEN = /[\p{Cc}\p{Zl}\p{Zp}\u202a-\u202e\u2066-\u2069]/u;

/** The text of a chat line; undefined unless the JSON has exactly the expected form, as it is broadcast unchanged. */
function textOf(tables: Tables, content: string): string | undefined {
  const line = decodeContent(content);
  if (!line || encodeContent(line.text, line.heroID) !== content) return undefined;
  return !line.heroID || tables.hero.information.has(line.heroID) ? line.text : undefined;
}

/** The result code that forbids a player to say a line in a channel now, if there is one. */
function refusalCode(player: Player, rules: ChatChannel, content: string): ResultCode | undefined {
  const { tables, transaction, record } = player;
  if (player.lv < rules.openlv) return MSG_ERROR_CODE.eEC_LessLevel;
  const text = textOf(tables, content);
  if (text === undefined || FORBIDDEN.test(text)) return MSG_ERROR_CODE.eEC_Chat_ContentInvalid;
  if (!text.trim()) return MSG_ERROR_CODE.eEC_Chat_ContentEmpty;
  if (textWidth(text) > rules.input_character) return MSG_ERROR_CODE.eEC_Chat_ContentOversize;
  // Only half the cooldown is enforced, because the network can bring two properly spaced lines closer together.
  if (transaction.now - speakers(player).last < (tables.chat.inputCD * SECOND) / 2)
    return MSG_ERROR_CODE.eEC_Chat_Cooldown;
  if (itemCount(record, rules.cost.id) < rules.cost.amount) return MSG_ERROR_CODE.eEC_Item_NotEnough;
  return undefined;
}

/** Checks a line, takes its cost and starts the cooldown that all channels share. Returns a refusal's code instead. */
export function payForLine(player: Player, channel: number, content: string): ResultCode | undefined {
  const rules = player.tables.chat.channels.get(channel)!;
  const code = refusalCode(player, rules, content);
  if (code) return code;
  player.take([rules.cost]);
  speakers(player).last = player.transaction.now;
  return undefined;
}

export const chat: Feature = {
  signIn(player) {
    const record = history(player.transaction).lines;
    player.send('s2c_chat_history_notify', { channel: ChatChannelID.WORLD, record });
  },

  jobs: {
    chatter: {
      next: last => last + 3 * MINUTE,
      run(transaction) {
        const { dice, tables } = transaction.game;
        const text = dice.pick(tables.signature.signature);
        say(transaction, dice.pick(simulatedPlayers), encodeContent(text));
      },
    },
  },

  requests: {
    c2s_send_chat_request(player, { channel = ChatChannelID.WORLD, content = '' }) {
      const { tables, record, transaction, id } = player;
      const { cost } = tables.chat.channels.get(ChatChannelID.WORLD)!;
      const err_code =
        channel === ChatChannelID.WORLD
          ? payForLine(player, channel, content)
          : MSG_ERROR_CODE.eEC_Chat_ChannelNotFound;
      if (err_code) {
        // The client deducted the horn before asking, so send it the true count.
        player.send('s2c_add_player_item_notify', { id: cost.id, delta: 0, count: itemCount(record, cost.id) });
        return { err_code };
      }
      say(transaction, id, content);
      countProgress(player, TaskType.Chat);
    },
  },
};
