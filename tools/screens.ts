// Takes pictures of screens and names what is wrong with them: `npm run screens -- hero ShopView --phone`.
// Without names it does all screens; without --design, --phone or --wide, all three window shapes.
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { findingLines, GalleryRunner, inParallel, uncoveredLines } from '../tests/gallery/runner.ts';
import type { Session } from '../tests/gallery/types.ts';
import { prepareBrowser } from './browser.ts';
import { type SheetPicture, writeContactSheet } from './contact-sheet.ts';
import { UserError } from './setup.mjs';

/** The window, and how its pictures stand on a contact sheet that is legible without zooming. */
const SHAPES = {
  design: { window: { width: 720, height: 1280 }, sheet: { width: 450, height: 800, columns: 3 }, perSheet: 3 },
  phone: { window: { width: 375, height: 812 }, sheet: { width: 375, height: 812, columns: 4 }, perSheet: 4 },
  wide: { window: { width: 1280, height: 720 }, sheet: { width: 720, height: 405, columns: 2 }, perSheet: 4 },
};
type Shape = keyof typeof SHAPES;

const FOLDER = 'build/screens';
const PAGES_AT_ONCE = 3;

const words = process.argv.slice(2);
const allShapes = Object.keys(SHAPES) as Shape[];
const namedShapes = allShapes.filter(shape => words.includes(`--${shape}`));
const names = words.filter(word => !namedShapes.some(shape => word === `--${shape}`));

await prepareBrowser();
const runner = await GalleryRunner.start();
const findings: string[] = [];
try {
  const plan = await runner.plan(names);
  findings.push(...uncoveredLines(plan));
  if (plan.sessions.length + findings.length === 0) throw new UserError(`No feature or screen is called ${names}.`);
  const features = [...new Set(plan.sessions.map(({ feature }) => feature))];
  const jobs = features.flatMap(feature =>
    (namedShapes.length ? namedShapes : allShapes).map(shape => ({ feature, shape })),
  );
  await inParallel(jobs, PAGES_AT_ONCE, ({ feature, shape }) =>
    photograph(
      feature,
      shape,
      plan.sessions.filter(session => session.feature === feature),
    ),
  );
} finally {
  await runner.close();
}
console.log(findings.length ? `\n${findings.sort().join('\n')}` : '\nNothing is named.');
process.exit(findings.length ? 1 : 0);

/** Writes a feature's pictures of one shape and their contact sheets to a folder. */
async function photograph(feature: string, shape: Shape, sessions: readonly Session[]): Promise<void> {
  const { window, sheet, perSheet } = SHAPES[shape];
  const folder = `${FOLDER}/${feature}/${shape}`;
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  const pictures: SheetPicture[] = [];
  for (const session of sessions) {
    const looks = await runner.photograph(session, window, (label, png) => {
      writeFileSync(`${folder}/${label.replace(/[\s/]+/g, '-')}.png`, png);
      pictures.push({ label, png, isFaulty: false });
    });
    findings.push(...findingLines(`${feature} ${shape}`, looks));
    for (const picture of pictures) {
      picture.isFaulty ||= looks.some(({ label, findings }) => label === picture.label && findings.length > 0);
    }
  }
  for (let first = 0; first < pictures.length; first += perSheet) {
    const file = `${folder}/sheet-${first / perSheet + 1}.png`;
    await writeContactSheet(file, pictures.slice(first, first + perSheet), sheet);
    console.log(file);
  }
}
