// Opens and closes every screen once, the way its feature's gallery.ts tells, without drawing it.
import { afterAll, describe, expect, test } from 'vitest';
import { SMALL } from './driver.ts';
import { findingLines, GalleryRunner, uncoveredLines } from './gallery/runner.ts';

const runner = await GalleryRunner.start();
const plan = await runner.plan();
afterAll(() => runner.close());

test('every registered screen is in a gallery file', () => {
  expect(uncoveredLines(plan)).toEqual([]);
});

test('faults that are made on purpose are named', async () => {
  const cases: [control: string, changes: object, finding: RegExp][] = [
    ['lab_power', { text: '战斗力'.repeat(6) }, /lab_power .* sticks out of/],
    ['lab_power', { width: 30 }, /lab_power .* is larger than its own box/],
    ['lab_power', { text: 'NaN' }, /raw placeholder/],
    ['lab_power', { text: '🦖' }, /no glyph for "🦖"/],
    ['img_power', { skin: 'res/common/icon/misspelt.png' }, /img_power lacks its picture/],
    ['btn_modifyname', { x: 900 }, /btn_modifyname leaves the stage/],
    ['btn_modifyname', { x: 300, zOrder: -1 }, /btn_modifyname is covered by .*input_username/],
  ];
  await runner.withPage(SMALL, async page => {
    await page.evaluate(() => gallery.run({ feature: 'settings', visits: [], isAlone: false }, ''));
    for (const [control, changes, finding] of cases) {
      const [look] = await page.evaluate(
        ([control, changes]) =>
          gallery.lookAt(
            { screen: 'SettingView', act: ({ find }) => Object.assign(find('SettingView', control), changes) },
            new Set('战斗力'),
          ),
        [control, changes] as const,
      );
      expect.soft(look!.findings.join('\n')).toMatch(finding);
    }
  });
});

describe('the gallery names nothing', () => {
  test.for([...new Set(plan.sessions.map(({ feature }) => feature))])('in %s', async feature => {
    const findings: string[] = [];
    for (const session of plan.sessions.filter(session => session.feature === feature)) {
      findings.push(...findingLines(feature, await runner.check(session)));
    }
    expect(findings).toEqual([]);
  });
});
