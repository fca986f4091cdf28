// Every table of the game by file name.
import type { DraftOf } from '../common/tables/form.ts';
import type { TableName, tableForms } from '../common/tables.ts';
import { heroBreak } from './break.ts';
import { buffTableDraft } from './buffs.ts';
import { effectTimes } from './effects.ts';
import { heroFetter } from './fetters.ts';
import { functionModule } from './functions.ts';
import { hero, lv } from './hero.ts';
import { items } from './items.ts';
import { matrix } from './matrix.ts';
import { monster } from './monsters.ts';
import { randomName, rename } from './names.ts';
import { shout } from './shouts.ts';
import { skill } from './skills.ts';

export const drafts: { [N in TableName]?: DraftOf<(typeof tableForms)[N]> } = {
  buff: buffTableDraft,
  effect_times: effectTimes,
  function_module: functionModule,
  hero,
  hero_break: heroBreak,
  hero_fetter: heroFetter,
  items,
  lv,
  matrix,
  monster,
  random_name: randomName,
  rename,
  shout,
  skill,
};
