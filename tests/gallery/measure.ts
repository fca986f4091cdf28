// The screens benchmark's half inside the page: repeats a session's visits, timing them and counting what they leave behind.
import { GameData } from '../../client/app/GameData.ts';
import { clock } from '../../client/engine/core/clock.ts';
import { tweens } from '../../client/engine/core/tween.ts';
import { stage } from '../../client/engine/display/stage.ts';
import { type ScreenName, UIManager } from '../../client/ui/UIManager.ts';
import { BYTES_PER_PIXEL, memoryUse } from '../browser-measurements.ts';
import { frameTimes, skipGraphicsCalls, timed, wait } from './frames.ts';
import type { Session } from './types.ts';
import { beginSession, goHome, openScreen } from './visits.ts';

const ROUNDS = 3;
/** Longer than the pictures of a closed screen are kept. */
const RELEASE_MS = 40_000;

export async function measure(session: Session) {
  const visits = await beginSession(session);
  // Software drawing would be timed as script.
  skipGraphicsCalls();

  /** By screen, the slowest frame of each of its openings, in their order. */
  const openingMs: Record<string, number[]> = {};
  const usage: Record<string, number>[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    for (const visit of visits) {
      frameTimes.slowestMs = 0;
      // A visit that uses something up, such as a reward, works in the first round only.
      const hasOpened = await openScreen(visit).then(
        () => true,
        error => (round > 0 ? false : Promise.reject(error)),
      );
      timed(probe.draw);
      const hasCurtain = UIManager.getViewData(visit.screen as ScreenName)?.entry.loading;
      if (hasOpened && !hasCurtain)
        openingMs[visit.screen] = [...(openingMs[visit.screen] ?? []), frameTimes.slowestMs];
      await goHome();
    }
    await wait(RELEASE_MS);
    usage.push(countUsage());
  }
  return { openingMs, firstUsage: usage[0]!, lastUsage: usage.at(-1)! };
}

/** Everything that could leak. */
export function countUsage(): Record<string, number> {
  probe.draw();
  const { heap, textures } = memoryUse();
  const emitters = [stage, GameData.facade] as unknown as { listeners?: Map<string, readonly unknown[]> }[];
  return {
    'heap (KB)': Math.round(heap / 1000),
    'texture px': textures / BYTES_PER_PIXEL,
    listeners: emitters.flatMap(({ listeners }) => [...(listeners?.values() ?? [])]).flat().length,
    'timers and tweens': clock.count + tweens.count,
  };
}
