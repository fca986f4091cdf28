// The chat channels.
import { ChatChannelID } from '../common/enums/chat.ts';
import { SystemID } from '../common/ids.ts';
import type { chatTable } from '../common/tables/chat.ts';
import type { DraftOf } from '../common/tables/form.ts';

const { HORN } = SystemID;

export const chat: DraftOf<typeof chatTable> = {
  tips: '输入过快，请过会儿再来！',
  channels: [
    { type: ChatChannelID.WORLD, chat_data: 20, input_character: 75, openlv: 15, cost: { id: HORN, amount: 1 } },
    { type: ChatChannelID.FALIMY, chat_data: 20, input_character: 75, openlv: 2, cost: { id: HORN, amount: 0 } },
  ],
  inputCD: 1,
};
