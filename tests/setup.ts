import type { TestProject } from 'vitest/node';
import { build, type StepName } from '../tools/build.ts';

/** What the tests of each project need to be built. Vitest asks only for projects that have tests to run. */
const NEEDS: Readonly<Record<string, StepName[]>> = {
  node: ['content'],
  'browser (chromium)': ['content', 'art'],
  journeys: ['content', 'art', 'driver'],
};

export const setup = ({ name }: TestProject) => build(...NEEDS[name]!);
