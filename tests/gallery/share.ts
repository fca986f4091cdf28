// The features' galleries are checked by several test files, which run side by side: together they take minutes.
import { afterAll, describe, expect, test } from 'vitest';
import { SMALL } from '../driver.ts';
import { findingLines, GalleryRunner } from './runner.ts';

/** How many files there are: tests/gallery-1.test.ts and so on. */
const SHARES = 3;

/** Opens and closes the screens of every third feature once, the way its gallery.ts tells, without drawing them. */
export async function checkShare(share: number): Promise<void> {
  const runner = await GalleryRunner.start();
  afterAll(() => runner.close());
  const { sessions } = await runner.plan();
  const features = [...new Set(sessions.map(({ feature }) => feature))];

  // Most of the time goes into starting a server and a page for each session, so features are checked side by side.
  describe('the gallery names nothing', () => {
    test.concurrent.for(features.filter((_, i) => i % SHARES === share - 1))('in %s', async feature => {
      const findings: string[] = [];
      for (const session of sessions.filter(session => session.feature === feature)) {
        findings.push(...findingLines(feature, await runner.run(session, SMALL)));
      }
      expect(findings).toEqual([]);
    });
  });
}
