// What is said for all to hear. The neighbours join in now and then.
import type { chat_record, Messages } from '../common/messages.ts';
import { MSG_ERROR_CODE, type ResultCode } from '../common/result.ts';
import { itemCount } from '../common/rules/items.ts';
import { textWidth } from '../common/rules/names.ts';
import type { Tables } from '../common/tables.ts';
import { ChatChannelID } from '../common/terms/social.ts';
import { TaskType } from '../common/terms/tasks.ts';
import { MINUTE, SECOND } from '../common/time.ts';
import type { Feature } from './core/feature.ts';
import { type Player, part } from './core/player.ts';
import { EVERYONE, shared, type Turn } from './core/turn.ts';
import { did } from './deeds.ts';
import { profileOf } from './profiles.ts';
import { simulatedPlayers } from './simulated.ts';

/** A line as the client packs it: "0" and a text, or "1", a text and the hero that it shows off. */
const Kind = { Plain: '0', Hero: '1' } as const;

/** Newest first. */
const history = shared('chat', () => ({ lines: [] as chat_record[] }));
const speakers = part('chat', () => ({ last: 0 }));

function say(turn: Turn, speaker: string, content: string): void {
  const { name, avatar, vip } = profileOf(turn, speaker)!;
  const record = { player_id: speaker, name, figure_url: avatar, vip_lev: vip, create_time: turn.now, content };
  const chat = history(turn);
  const { chat_data: kept = 0 } = turn.game.tables.chat.channels.get(ChatChannelID.WORLD) ?? {};
  chat.lines = [record, ...chat.lines].slice(0, kept);
  turn.send(EVERYONE, 's2c_new_chat_notify', { channel: ChatChannelID.WORLD, record });
}

/** Line breaks, and signs that turn the writing round, would let one line pass for another's. */
const FORBIDDEN = /[\p{Cc}\p{Zl}\p{Zp}\u202a-\u202e\u2066-\u2069]/u;

/** The text of a line; none when the line is not packed as it should be, to the letter: it goes out to all as it came. */
function textOf(tables: Tables, content: string): string | undefined {
  try {
    const line = JSON.parse(content);
    if (JSON.stringify(line) !== content) return undefined;
    const [kind, text, hero, ...rest] = line;
    const isSound = kind === Kind.Hero ? tables.hero.information.has(hero) : kind === Kind.Plain && hero === undefined;
    return isSound && typeof text === 'string' && rest.length === 0 ? text : undefined;
  } catch {
    return undefined;
  }
}

/** What keeps a player from saying something. */
function objection(
  player: Player,
  { channel = 0, content = '' }: Messages['c2s_send_chat_request'],
): ResultCode | undefined {
  const { tables, turn, record } = player;
  const rules = channel === ChatChannelID.WORLD && tables.chat.channels.get(channel);
  if (!rules) return MSG_ERROR_CODE.eEC_Chat_ChannelNotFound;
  if (player.lv < rules.openlv) return MSG_ERROR_CODE.eEC_LessLevel;
  const text = textOf(tables, content);
  if (text === undefined || FORBIDDEN.test(text)) return MSG_ERROR_CODE.eEC_Chat_ContentInvalid;
  if (!text.trim()) return MSG_ERROR_CODE.eEC_Chat_ContentEmpty;
  if (textWidth(text) > rules.input_character) return MSG_ERROR_CODE.eEC_Chat_ContentOversize;
  // Half the time is enough here: lines that were sent with care may arrive close together.
  if (turn.now - speakers(player).last < (tables.chat.inputCD * SECOND) / 2) return MSG_ERROR_CODE.eEC_Chat_Cooldown;
  if (itemCount(record, rules.cost.id) < rules.cost.amount) return MSG_ERROR_CODE.eEC_Item_NotEnough;
  return undefined;
}

export const chat: Feature = {
  signIn(player) {
    const record = history(player.turn).lines;
    player.tell('s2c_chat_history_notify', { channel: ChatChannelID.WORLD, record });
  },

  jobs: {
    chatter: {
      next: last => last + 3 * MINUTE,
      run(turn) {
        const { dice, tables } = turn.game;
        const text = dice.pick(tables.signature.signature);
        say(turn, dice.pick(simulatedPlayers), JSON.stringify([Kind.Plain, text]));
      },
    },
  },

  requests: {
    c2s_send_chat_request(player, line) {
      const { tables, record, turn, id } = player;
      const { cost } = tables.chat.channels.get(ChatChannelID.WORLD)!;
      const err_code = objection(player, line);
      if (err_code) {
        // The client has already taken the horn out of its own bag.
        player.tell('s2c_add_player_item_notify', { id: cost.id, delta: 0, count: itemCount(record, cost.id) });
        return { err_code };
      }
      player.take([cost]);
      speakers(player).last = turn.now;
      say(turn, id, line.content!);
      did(player, TaskType.Chat);
    },
  },
};
