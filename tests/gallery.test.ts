// Opens and closes every screen once, the way its feature's gallery.ts tells, without drawing it.
import { afterAll, describe, expect, test } from 'vitest';
import { SMALL } from './driver.ts';
import { findingLines, GalleryRunner, untoldLines } from './gallery/runner.ts';

const runner = await GalleryRunner.start();
const plan = await runner.plan();
afterAll(() => runner.close());

test('every registered screen is in a gallery file', () => {
  expect(untoldLines(plan)).toEqual([]);
});

describe('the gallery names nothing', () => {
  test.for([...new Set(plan.sessions.map(({ feature }) => feature))])('in %s', async feature => {
    const findings: string[] = [];
    for (const session of plan.sessions.filter(session => session.feature === feature)) {
      findings.push(...findingLines(feature, await runner.run(session, SMALL)));
    }
    expect(findings).toEqual([]);
  });
});
