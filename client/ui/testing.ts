// For tests: the real screens on a stage without a page and without pictures.
import { GameData } from '../app/GameData.ts';
import { GameTool } from '../app/GameTool.ts';
import { log } from '../engine/core/log.ts';
import { stage } from '../engine/display/stage.ts';
import { loader } from '../engine/load/loader.ts';
import { stubServer } from '../engine/load/testing.ts';
import { frames } from '../engine/widgets/testing.ts';
import { startScreens } from './manager.ts';
import { ResManifest } from './res/manifest.ts';

/** The sounds that were played, by file name. */
export const sounds: string[] = [];

export function startTestScreens(): void {
  GameTool.debugLevel = 0;
  // Tests have no files, so every load fails silently. A lost connection would be tried again, and screens wait for that.
  stubServer(async () => new Response(null, { status: 404 }));
  loader.on('error', sounds, () => {});
  log.warn = () => {};
  stage.size(GameData.designWidth, GameData.designHeight);
  const playSound = (url: string) => sounds.push(url.slice(url.lastIndexOf('/') + 1));
  const playClickSound = () => playSound(ResManifest.clickSound);
  Object.assign(GameData, { SoundProxy: { playSound, playClickSound } });
  startScreens();
}

/** Simulates a resize of the window. */
export function resizeStage(width: number, height: number): void {
  stage.size(width, height).emit('resize');
}

/** Runs frames for `ms` of game time, yielding between them so that pending loads can settle. */
export async function advanceTime(ms: number): Promise<void> {
  for (let left = ms; left > 0; left -= 1000 / 60) {
    await new Promise(resolve => setTimeout(resolve));
    frames();
  }
}
