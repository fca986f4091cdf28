// The chat channels.
import { keyed, number, type RowOf, text, within } from './form.ts';
import { price } from './shared.ts';

const channelForm = {
  type: number('type'),
  /** How many lines of history the channel keeps. */
  chat_data: number('chat_data'),
  /** The maximum number of characters in a line. */
  input_character: number('input_character'),
  openlv: number('openlv'),
  cost: price('cost_id', 'cost_number'),
};

export const chatTable = {
  tips: within('chat', text('tips')),
  channels: within('chat', keyed('type', 'type', channelForm)),
  /** The seconds that a player must wait between two lines. */
  inputCD: within('chat', within('input_cd', number('time'))),
};
export type ChatChannel = RowOf<typeof channelForm>;
