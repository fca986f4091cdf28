// Quick taps on every control of every screen. Whatever comes under the finger meanwhile may not pay, destroy or give
// away anything. All of them take some ten minutes; for a few features or screens, set their names:
// `SCREENS=recycle,FriendView npm run bench -- hasty-taps`.
import { atLeast, atMost, type Figure } from '../tools/figures.ts';
import { SMALL } from './driver.ts';
import { GalleryRunner, inParallel } from './gallery/runner.ts';

const PAGES = 3;
const SCREENS = process.env.SCREENS?.split(',') ?? [];

export default async function measure(): Promise<Figure[]> {
  const runner = await GalleryRunner.start();
  const findings: string[] = [];
  let controls = 0;
  try {
    const { sessions } = await runner.plan(SCREENS);
    await inParallel(sessions, PAGES, async session => {
      const result = await runner.withPage(SMALL, page => page.evaluate(each => gallery.hastyTaps(each), session));
      findings.push(...result.findings);
      controls += result.controls;
    });
  } finally {
    await runner.close();
  }
  return [
    atLeast('controls tapped', controls, SCREENS.length > 0 ? 1 : 1200),
    atMost('requests that nobody meant', findings.length, 0),
    ...findings.map(finding => `    ${finding}`),
  ];
}
