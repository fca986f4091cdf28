// The family channel of the chat.
import { ChatChannelID } from '../../../common/enums/chat.ts';
import { TaskType } from '../../../common/enums/welfare.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../core/feature.ts';
import { refuse } from '../../core/transaction.ts';
import { payForLine } from '../chat/index.ts';
import { profileOf } from '../user/profiles.ts';
import { countProgress } from '../welfare/progress.ts';
import { addChatLine, chatLines } from './events.ts';
import { familyOf, membership } from './records.ts';

/**
 * Used for the history, for the price of a line and in the replies, so that they all speak of the
 * same channel.
 */
const channel = ChatChannelID.FALIMY;

export const familyChat: Feature = {
  requests: {
    // `before_time` is the client's idea of now. Honouring it could lose the newest line to a slow clock.
    c2s_chat_history_family_req: player => ({
      channel,
      content: chatLines.read(player.transaction, membership.read(player).familyID).lines,
    }),

    c2s_send_chat_content_family_req(player, { content = '' }) {
      const { transaction, id } = player;
      const family = familyOf(player) ?? refuse(MSG_ERROR_CODE.eEC_Chat_NotInFamily);
      // `payForLine` reports a problem as a code instead of refusing by itself. It must be turned
      // into a refusal here, before the line is stored, relayed and counted for the task.
      const code = payForLine(player, channel, content);
      if (code) refuse(code);
      // The sender's profile is copied into the line, so older lines keep the name and avatar of
      // the time when they were written.
      const { name, avatar, vip } = profileOf(transaction, id)!;
      addChatLine(transaction, family, { player_id: id, name, icon: avatar, vip_lev: vip, content });
      countProgress(player, TaskType.Chat);
      // The reply confirms the channel only; the line itself goes out through `addChatLine`.
      return { channel };
    },
  },
};
