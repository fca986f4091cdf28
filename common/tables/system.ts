// The function table: the names of the game's features by id.
import { keyed, number, text } from './form.ts';

export const functionModuleTable = {
  functions: keyed('function', 'id', { id: number('id'), name: text('name') }),
};
