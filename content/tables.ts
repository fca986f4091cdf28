// Every table of the game by file name.
import type { DraftOf } from '../common/tables/form.ts';
import type { TableName, tableForms } from '../common/tables.ts';
import { functionModule } from './functions.ts';
import { hero, lv } from './hero.ts';
import { items } from './items.ts';

export const drafts: { [N in TableName]?: DraftOf<(typeof tableForms)[N]> } = {
  function_module: functionModule,
  hero,
  items,
  lv,
};
