// The gallery's half inside the game's page. For each visit of a session it opens the screen, checks it and each of its
// tabs, asks the runner for the pictures, and goes back home.
import type { Node } from '../../client/engine/display/node.ts';
import { Tabs } from '../../client/engine/widgets/tabs.ts';
import { find } from '../probe.ts';
import { plan, type ScreenVisit } from './catalog.ts';
import { findFaults, shownNodes } from './checks.ts';
import { skipGraphicsCalls, takeOverFrames, wait } from './frames.ts';
import { hastyTaps } from './hasty-taps.ts';
import { measure } from './measure.ts';
import { navigation } from './navigation.ts';
import { pictureMemory } from './picture-memory.ts';
import { randomPlayer } from './random-player/player.ts';
import type { Look, Session } from './types.ts';
import { beginSession, goHome, isShown, openScreen, openScreens, SETTLE_MS } from './visits.ts';

declare global {
  var gallery: typeof api;
  /** Set by the runner when pictures are wanted. */
  var savePicture: ((label: string) => Promise<void>) | undefined;
}

/** Errors and warnings since the last picture. */
const logged: string[] = [];
for (const level of ['error', 'warn'] as const) {
  console[level] = (...items: unknown[]) => {
    const text = items.map(item => (item instanceof Error ? item.stack?.split('\n', 5).join(' ') : item)).join(' ');
    logged.push(`console ${level}: ${text.replace(/^[\d:]+ \d+ /, '')}`);
  };
}

/** Selects each tab of the view in turn, and yields its label. */
async function* eachTab(view: Node, waitMs = SETTLE_MS): AsyncGenerator<string> {
  for (const bar of [...shownNodes(view)].filter(node => node instanceof Tabs)) {
    const first = bar.items.find(item => item.selected);
    for (const [index, item] of bar.items.entries()) {
      if (item === first || item.destroyed || !item.visible || item.gray || item.disabled) continue;
      item.click();
      await wait(waitMs);
      // A tab may lead to another screen, which has its own visit.
      if (view.destroyed) return;
      yield `${bar.name} ${index}`;
    }
    if (first && !first.destroyed) first.click();
  }
}

async function lookAt(visit: ScreenVisit, glyphs: ReadonlySet<string>): Promise<Look[]> {
  const looks: Look[] = [];
  const title = [visit.screen, visit.name].filter(Boolean).join(' ');
  const background = new Set(openScreens());
  const look = async (label: string, faults: string[]) => {
    looks.push({ label, findings: [...faults, ...logged.splice(0)] });
    if (!globalThis.savePicture) return;
    await probe.drawPictures();
    await savePicture!(label);
  };
  const check = () => {
    if (!isShown(visit.screen)) return [`${visit.screen} is gone before the picture: lower its waitMs`];
    return findFaults(find(visit.screen, ''), background, glyphs);
  };
  try {
    await openScreen(visit);
    await look(title, check());
    if (visit.tabs !== false && isShown(visit.screen)) {
      for await (const tab of eachTab(find(visit.screen, ''), visit.waitMs)) await look(`${title} ${tab}`, check());
    }
  } catch (error) {
    await look(`${title} failed`, [`${error}`]);
  }
  await goHome().catch(error => logged.push(`${error}`));
  looks.at(-1)!.findings.push(...logged.splice(0));
  return looks.map(({ label, findings }) => ({
    label,
    findings: [...new Set(findings)].filter(finding => !visit.ignore?.test(finding)),
  }));
}

const api = {
  plan,
  measure,
  hastyTaps,
  pictureMemory,
  lookAt,
  navigation,
  randomPlayer,
  takeLogged: () => logged.splice(0),

  /** `glyphs`: all the characters that the game's font has. */
  async run(session: Session, glyphs: string): Promise<Look[]> {
    const looks: Look[] = [];
    const known = new Set(glyphs);
    if (!globalThis.savePicture) skipGraphicsCalls();
    for (const visit of await beginSession(session)) looks.push(...(await lookAt(visit, known)));
    return looks;
  },
};

takeOverFrames();
globalThis.gallery = api;
