// How soon each screen opens, and what it leaves behind. The screens are reached as their gallery files tell.
import { atMost, type Figure, median } from '../tools/figures.ts';
import { SMALL } from './driver.ts';
import { GalleryRunner } from './gallery/runner.ts';

const FRAME_LIMIT_MS = 50;
/** A first opening runs code that the browser has yet to compile, and takes two to three times as long. */
const FIRST_FRAME_LIMIT_MS = 150;

export default async function measure(): Promise<Figure[]> {
  const runner = await GalleryRunner.start('--js-flags=--expose-gc', '--enable-precise-memory-info');
  const results: Awaited<ReturnType<typeof gallery.measure>>[] = [];
  try {
    for (const session of (await runner.plan()).sessions) {
      results.push(await runner.withPage(SMALL, page => page.evaluate(session => gallery.measure(session), session)));
    }
  } finally {
    await runner.close();
  }
  const times = results.flatMap(({ openingMs }) => Object.entries(openingMs));
  const slowest = (what: string, limitMs: number, pick: (openings: number[]) => number) =>
    times
      .map(([screen, openings]) => ({ screen, ms: pick(openings) }))
      .sort((a, b) => b.ms - a.ms)
      .slice(0, 5)
      .map(({ screen, ms }) => atMost(`${screen}, ${what}`, ms, limitMs, 'ms'));
  const total = (when: 'firstUsage' | 'lastUsage', what: string) =>
    results.reduce((sum, result) => sum + result[when][what]!, 0);
  return [
    `${times.length} screens; the slowest frames while one opens:`,
    ...slowest('first opening', FIRST_FRAME_LIMIT_MS, ([first]) => first!),
    ...slowest('median opening', FRAME_LIMIT_MS, median),
    ...Object.keys(results[0]!.firstUsage).map(what =>
      atMost(
        `growth of ${what} in two more rounds`,
        (total('lastUsage', what) / total('firstUsage', what) - 1) * 100,
        5,
        '%',
      ),
    ),
  ];
}
