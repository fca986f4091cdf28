// The client's entry point.

import './older-browsers.ts';
import { isSinglePicture, pictureScale } from '../common/picture-scale.ts';
import { GameData } from './app/GameData.ts';
import { GameTool } from './app/GameTool.ts';
import { APP_NOTIFY } from './app/notifications.ts';
import { log } from './engine/core/log.ts';
import { stage } from './engine/display/stage.ts';
import { loadManifest } from './engine/load/loader.ts';
import { manifest } from './engine/load/manifest.ts';
import { singlePictures } from './engine/load/pictures.ts';
import { features } from './features.ts';
import { isQuickShell } from './platform/shells.ts';
import { applyEdition } from './startup/editions.ts';
import { startProgram } from './startup/start-up.ts';
import { showStatsOverlay } from './startup/stats-overlay.ts';
import { startScreens } from './ui/manager.ts';
import { UIManager } from './ui/UIManager.ts';

applyEdition();
Object.assign(log, { warn: GameTool.warn, error: GameTool.error });
GameTool.log('Entering zorv world~');

async function start(): Promise<void> {
  const { facade, designWidth, designHeight } = GameData;
  await stage.start({ width: designWidth, height: designHeight });
  Object.assign(singlePictures, { has: isSinglePicture, scaleOf: pictureScale });
  if (!globalThis.playRuntime) manifest.basePath = GameTool.BaseURL;
  if (!GameTool.DisableRev) await loadManifest('res/manifest_core.json');

  // These apps report the two events themselves.
  if (!isQuickShell()) {
    stage.on('background', facade, () => facade.sendNotification(APP_NOTIFY.EnterBackground));
    stage.on('foreground', facade, () => facade.sendNotification(APP_NOTIFY.EnterForeground));
  }
  stage.on('key', facade, ({ code, ctrlKey, shiftKey }: KeyboardEvent) => {
    if (code === 'KeyX' && ctrlKey && shiftKey) facade.sendNotification(APP_NOTIFY.TOGGLE_DEBUG, !GameTool.DEBUG_MODE);
  });
  facade.registerCommand(APP_NOTIFY.TOGGLE_DEBUG, showStatsOverlay);

  startScreens();
  startProgram(features);
  UIManager.startup('LoginView');
}

// WebKit reports no error that follows a top-level `await`, and the page waits for one to say that the start has failed.
await start().catch(reportError);
