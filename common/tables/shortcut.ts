// The gift for putting the game on the desktop.
import { text } from './form.ts';
import { items } from './shared.ts';

export const collectionTable = { content: text('content'), reward: items('reward') };
