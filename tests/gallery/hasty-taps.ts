// Taps every control several times in a row, as an impatient finger does. The first tap is meant. A later one may find
// another control in the same place, and must not make that one pay, destroy or give away anything.
import type { Node } from '../../client/engine/display/node.ts';
import type { Pointer } from '../../client/engine/display/pointer.ts';
import { stage } from '../../client/engine/display/stage.ts';
import { SocketManager } from '../../client/net/SocketManager.ts';
import { Dice } from '../../server/core/dice.ts';
import { describe, find } from '../probe.ts';
import type { ScreenVisit } from './catalog.ts';
import { skipGraphicsCalls, wait } from './frames.ts';
import { type Control, reachableControls } from './random-player/controls.ts';
import { tap } from './random-player/gestures.ts';
import type { Session } from './types.ts';
import { beginSession, goHome, openScreen, SETTLE_MS } from './visits.ts';

/** The pause before each tap. */
const RHYTHMS_MS = [
  [0, 600],
  [0, 250, 250],
];
/** How many of the controls that differ only in a number are tapped, such as the rows of a list. */
const LOOK_ALIKES = 2;
/** Requests that cost the player nothing: questions, free gifts, and what can be taken back. */
const HARMLESS =
  /_history_|_(info|data|list|details|get_chapter)_req|^c2s_(heartbeat|global_shop_item|get_welfare_item|send_friend_reward|cancel_apply_family)_req/;

const dice = new Dice(1);
/** The paths of the controls that have been tapped. */
const tried = new Set<string>();

function isUntried({ path }: Control): boolean {
  const kindOf = (each: string) => each.replace(/\d+/g, '');
  const lookAlikes = [...tried].filter(each => kindOf(each) === kindOf(path));
  return !tried.has(path) && lookAlikes.length < LOOK_ALIKES;
}

interface Click {
  node: Node;
  name: string;
  /** The names of the requests that it has sent. */
  sent: string[];
}
const clicks: Click[] = [];

function watch(): void {
  const { sendMsg } = SocketManager;
  let sent: string[] = [];
  let name = '';
  SocketManager.sendMsg = ((...message: Parameters<typeof sendMsg>) => {
    sent.push(message[0]);
    return sendMsg.apply(SocketManager, message);
  }) as typeof sendMsg;
  stage.on('press', clicks, ({ target }: Pointer) => {
    sent = [];
    name = describe(target);
  });
  // The stage hears of a click after the control, which may be gone by then.
  stage.on('click', clicks, ({ target }: Pointer) => clicks.push({ node: target, name, sent }));
}

async function tapHastily({ at, path }: Control, pausesMs: readonly number[]): Promise<string[]> {
  clicks.length = 0;
  for (const pauseMs of pausesMs) {
    await wait(pauseMs);
    tap(at);
  }
  await wait(SETTLE_MS);
  const [meant, ...others] = clicks;
  return others.flatMap(({ node, name, sent }) => {
    const harm = sent.filter(request => !HARMLESS.test(request));
    if (harm.length === 0 || meant!.node.contains(node) || node.contains(meant!.node)) return [];
    return `${path}, tapped after ${pausesMs} ms: ${name} sends ${harm}`;
  });
}

/** Opens a screen and picks one of its controls. A screen that has been used up, such as a reward, opens no more. */
async function pick(visit: ScreenVisit, isWanted: (control: Control) => boolean): Promise<Control | undefined> {
  try {
    await openScreen(visit);
    const screen = find(visit.screen, '');
    return reachableControls(dice).find(control => screen.contains(control.node) && isWanted(control));
  } catch {
    return undefined;
  }
}

async function tapAll(visit: ScreenVisit): Promise<string[]> {
  const findings: string[] = [];
  for (;;) {
    const untried = await pick(visit, isUntried);
    if (!untried) break;
    tried.add(untried.path);
    for (const pausesMs of RHYTHMS_MS) {
      const control = pausesMs === RHYTHMS_MS[0] ? untried : await pick(visit, ({ path }) => path === untried.path);
      if (control) findings.push(...(await tapHastily(control, pausesMs)));
      await goHome();
    }
  }
  await goHome();
  return findings;
}

export async function hastyTaps(session: Session): Promise<{ controls: number; findings: string[] }> {
  const visits = await beginSession(session);
  const findings: string[] = [];
  skipGraphicsCalls();
  watch();
  // Before the sign-in there is nothing to lose.
  if (SocketManager.hasLogin) for (const visit of visits) findings.push(...(await tapAll(visit)));
  return { controls: tried.size, findings };
}
