// The lines that heroes shout when they cast a skill.
import type { shoutTable } from '../common/tables/battle.ts';
import type { DraftOf } from '../common/tables/form.ts';
import { heroID } from './hero.ts';
import { cast } from './hero-cast.ts';

export const shout: DraftOf<typeof shoutTable> = {
  shoutProbability: 500,
  heroNumber: 2,
  // Who sleeps, sees stars or has tape over the mouth keeps quiet.
  avoidSkill: [1021, 2007, 2008, 2011],
  continueTime: 3000,
  intervalTime: 5000,
  content: [0, 1, 2].flatMap(rank => cast.map((cat, n) => [heroID(rank, n), cat.shouts] as const)),
};
