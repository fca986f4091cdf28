// A random player taps and drags whatever takes input, as a newcomer and at level 80, with the line cut now and then.
// Nothing may be logged in the browser or on the server, there is always a way home, and his models equal those of a
// new sign-in. Other seeds play other games: `SEEDS=2,3 npm run bench -- random-player`. A seed fixes his choices, but
// not when answers and files arrive, so two runs drift apart; each finding comes with the actions that led to it.
import os from 'node:os';
import { format } from 'node:util';
import type { Page } from 'playwright';
import { DungeonType } from '../common/enums/battle.ts';
import type { PlayerProfile } from '../server/core/player-profile.ts';
import { devClient } from '../server/dev-client.ts';
import { atLeast, atMost, type Figure } from '../tools/figures.ts';
import { SMALL } from './driver.ts';
import type { ModelValues } from './gallery/random-player/models.ts';
import { GalleryRunner } from './gallery/runner.ts';

const ACTIONS = 3000;
/** After so many actions he goes home, and his models are compared: a cut line would soon hide any difference. */
const ACTIONS_PER_ROUND = 150;
const SEEDS = (process.env.SEEDS ?? '1').split(',').map(Number);
const CLOCK_SLACK_MS = 15_000;
const ACCOUNT = 'gallery1';

const CHECKS = {
  console: 'errors in the console',
  server: 'exceptions on the server',
  'way home': 'places without a way home',
  models: 'fields that differ after a new sign-in or the reload',
};
type Check = keyof typeof CHECKS;

const { NORMAL, ELITE, EQUIP, SOUL } = DungeonType;
const veteran = (seed: number): Partial<PlayerProfile> => ({
  lv: 80,
  heroes: 30,
  family: seed % 2 ? 'chief' : 'member',
  checkpointsWon: { [NORMAL]: 44, [ELITE]: 7, [EQUIP]: 3, [SOUL]: 5 },
});

const withoutNumbers = (text: string) => text.replace(/\d+/g, '');

/** The client notes some times by its own clock, which is ahead of the server's by up to one action. */
function isSame(a: string | undefined, b: string | undefined): boolean {
  const areTimes = [a, b].every(value => /^\d{13}$/.test(value ?? ''));
  return a === b || (areTimes && Math.abs(Number(a) - Number(b)) <= CLOCK_SLACK_MS);
}

/** The first finding of each kind, by check. Findings that differ only in their numbers are of one kind. */
class Findings {
  readonly #found = new Map<string, { check: Check; text: string }>();
  readonly #restoredKinds = new Set<string>();

  add(check: Check, kind: string, details = ''): void {
    const key = withoutNumbers(kind);
    if (!this.#found.has(key)) this.#found.set(key, { check, text: `    ${kind}${details}` });
  }

  /** Compares the kinds of field that some sign-in has filled. Others are fetched by their screens, or are scratch. */
  compare(played: ModelValues, fresh: ModelValues): void {
    for (const path of Object.keys(fresh)) this.#restoredKinds.add(withoutNumbers(path));
    for (const path of Object.keys({ ...played, ...fresh })) {
      if (!this.#restoredKinds.has(withoutNumbers(path)) || isSame(played[path], fresh[path])) continue;
      this.add('models', path, `: ${played[path]}, but then ${fresh[path]}`);
    }
  }

  figures(): Figure[] {
    return Object.entries(CHECKS).flatMap(([check, title]) => {
      const lines = [...this.#found.values()].filter(each => each.check === check).map(({ text }) => text);
      return [atMost(`  ${title}`, lines.length, 0), ...lines];
    });
  }
}

/** Without a profile he is a newcomer. */
async function play(page: Page, seed: number, profile?: Partial<PlayerProfile>): Promise<Figure[]> {
  const findings = new Findings();
  const models = () => page.evaluate(() => gallery.randomPlayer.settledModels());
  const collectFaults = async () => {
    for (const { check, text, trail } of await page.evaluate(() => gallery.randomPlayer.takeFaults()))
      findings.add(check, text, `\n        after: ${trail.join('; ')}`);
  };
  // The server runs in this process, and logs every exception.
  console.error = console.warn = (...items) => findings.add('server', format(...items));

  if (profile) await devClient(page.url()).createPlayer(ACCOUNT, profile);
  await page.evaluate(args => gallery.randomPlayer.begin(...args), [ACCOUNT, seed, !profile] as const);
  for (let left = ACTIONS; ; ) {
    const actions = Math.min(left, ACTIONS_PER_ROUND);
    await page.evaluate(actions => gallery.randomPlayer.play(actions), actions);
    left -= actions;
    if (left === 0) break;
    const played = await models();
    await page.evaluate(() => gallery.randomPlayer.signInAgain());
    findings.compare(played, await models());
  }
  const played = await models();
  const { screens, unseenScreens, usedControls, cuts, lv } = await page.evaluate(() => gallery.randomPlayer.summary());
  await collectFaults();
  await page.reload();
  await page.waitForFunction(() => 'gallery' in window);
  await page.evaluate(args => gallery.randomPlayer.begin(...args), [ACCOUNT, seed, false] as const);
  findings.compare(played, await models());
  await collectFaults();

  return [
    `${profile ? 'At level 80' : 'As a newcomer'}, seed ${seed}: ${ACTIONS} actions on ${usedControls} controls, ${cuts} cuts, level ${lv} at the end`,
    atLeast(`  screens seen, of ${screens}`, screens - unseenScreens.length, profile ? 130 : 70),
    ...(profile ? [`  not seen: ${unseenScreens.join(' ')}`] : []),
    ...findings.figures(),
  ];
}

export default async function measure(): Promise<Figure[]> {
  const runner = await GalleryRunner.start();
  const { error, warn } = console;
  const { now } = Date;
  const { uptime } = os;
  // The server's clock moves only when the player's page moves it, so nothing happens during a reload.
  const [frozenTime, frozenUptime] = [now(), uptime()];
  Date.now = () => frozenTime;
  os.uptime = () => frozenUptime;
  try {
    const figures: Figure[] = [];
    for (const seed of SEEDS) {
      for (const profile of [undefined, veteran(seed)]) {
        figures.push(...(await runner.withPage(SMALL, page => play(page, seed, profile))));
      }
    }
    return figures;
  } finally {
    Date.now = now;
    os.uptime = uptime;
    Object.assign(console, { error, warn });
    await runner.close();
  }
}
