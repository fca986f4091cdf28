import type { TestProject } from 'vitest/node';
import { build, type StepName } from '../tools/build.ts';
import { UserError } from '../tools/setup.mjs';

/** What the tests of each project need to be built. Vitest asks only for projects that have tests to run. */
const NEEDS: Readonly<Record<string, StepName[]>> = {
  node: ['content'],
  'browser (chromium)': ['content', 'art'],
  journeys: ['content', 'art', 'driver'],
};

export async function setup({ name }: TestProject): Promise<void> {
  try {
    await build(...NEEDS[name]!);
  } catch (error) {
    if (!(error instanceof UserError)) throw error;
    // Vitest would hide the cause under a stack trace and a list of file patterns.
    console.error(`No test ran. ${error.message}`);
    process.exit(1);
  }
}
