// Achievements and the bonuses for their points.
import { keyed, number, type RowOf, rows, text, within } from './form.ts';
import { items } from './shared.ts';

const achievementForm = {
  id: number('id'),
  type: number('type'),
  achieveType: number('achieve_type'),
  desc: text('description'),
  needTimes: number('number'),
  pointNum: number('get_point'),
  positionIndex: number('position_index'),
  rewards: items('reward'),
  /** The bonus for the hero on a formation position. `id` is 0 for life, 1 for attack, 2 for defence. */
  attributes: rows('attribute', { id: number('id'), position: number('position'), number: number('number') }),
};

const tierForm = { id: number('id'), point: number('point'), titleName: text('title_name'), rewards: items('reward') };

export const achievementTable = {
  achievements: within('achievements', keyed('achievement', 'id', achievementForm)),
  points: within('achievements', keyed('achievement_point', 'id', tierForm, 'unbroken')),
};
export type AchievementPointTplInfo = RowOf<typeof tierForm>;
export type AchievementTplInfo = RowOf<typeof achievementForm>;
