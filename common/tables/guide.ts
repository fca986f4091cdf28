// The tables of the tutorial, the opening story and the user agreement.
import { keyed, map, number, type RowOf, rows, text } from './form.ts';

const stepForm = {
  id: number('id'),
  /** A `GuideStart`. */
  start: number('start', 0),
  /** 1 if the tutorial's progress is saved after this step. */
  storage: number('storage', 0),
  description: text('description'),
};

const moduleForm = {
  ID: number('module_id'),
  /** A `GuideType`. */
  moduleType: number('type'),
  subModules: rows('submodule', stepForm),
};

export const guideTable = {
  modules: keyed('module', 'ID', moduleForm),
  /** The order of the modules. Each starts at a player level or right after a checkpoint. */
  sequence: rows('guide', { ID: number('module_id'), lv: number('lv', 0), checkpoint: number('chapterpoint', 0) }),
};

/** The opening story's texts, by frame. */
export const sourceTextTable = { story: map('text', number('index'), text('description')) };

export const userAgreementTable = { agreementContent: text('agreement') };

export type GuideModuleInfo = RowOf<typeof moduleForm>;
export type GuideStepInfo = RowOf<typeof stepForm>;
