// What leads a newcomer by the paw.
import { keyed, map, number, type RowOf, rows, text } from './form.ts';

const stepForm = {
  id: number('id'),
  /** 1 only at home, 2 only elsewhere. */
  start: number('start', 0),
  /** 1 when the progress is saved after it. */
  storage: number('storage', 0),
  description: text('description'),
};

const moduleForm = {
  ID: number('module_id'),
  /** 0 taps, 1 a dialogue, 2 the choice of a name, 3 the story. */
  moduleType: number('type'),
  subModules: rows('submodule', stepForm),
};

export const guideTable = {
  modules: keyed('module', 'ID', moduleForm),
  /** The order in which they run, each from a level or right after a checkpoint. */
  sequence: rows('guide', { ID: number('module_id'), lv: number('lv', 0), checkpoint: number('chapterpoint', 0) }),
};

/** By frame of the opening story. */
export const sourceTextTable = { story: map('text', number('index'), text('description')) };

export const userAgreementTable = { agreementContent: text('agreement') };

export type GuideModuleInfo = RowOf<typeof moduleForm>;
export type GuideStepInfo = RowOf<typeof stepForm>;
