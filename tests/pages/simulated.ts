// The whole game on a page of its own, without a server: everything is loaded, and a made-up player is in it.
import { GameData } from '../../client/app/GameData.ts';
import { GameTool } from '../../client/app/GameTool.ts';
import { APP_NOTIFY } from '../../client/app/notifications.ts';
import { stage } from '../../client/engine/display/stage.ts';
import { loader, loadManifest } from '../../client/engine/load/loader.ts';
import { manifest } from '../../client/engine/load/manifest.ts';
import { singlePictures } from '../../client/engine/load/pictures.ts';
import { fonts } from '../../client/engine/text/fonts.ts';
import { features } from '../../client/features.ts';
import { coreFiles } from '../../client/startup/core-files.ts';
import { startProgram } from '../../client/startup/start-up.ts';
import { startScreens } from '../../client/ui/manager.ts';
import { resourcesOf } from '../../client/ui/res/lists.ts';
import { isSinglePicture, pictureScale } from '../../common/picture-scale.ts';

export async function startSimulatedGame(): Promise<void> {
  GameTool.SIMULATE_LOGIN = true;
  GameTool.GUIDE_FLAG = false;
  GameTool.DEBUG_MODE = false;
  GameTool.debugLevel = 0;
  await stage.start({ width: GameData.designWidth, height: GameData.designHeight });
  Object.assign(singlePictures, { has: isSinglePicture, scaleOf: pictureScale });
  manifest.basePath = '/';
  for (const file of ['res/manifest_core.json', 'res/manifest.json']) await loadManifest(file);
  startScreens();
  startProgram(features);
  const files = ['res/font/fzcy.ttf', ...coreFiles(), ...resourcesOf('MainView', { ui: null })];
  await new Promise<void>(done => loader.load(files, () => done()));
  fonts.defaultFamily = 'fzcy';
  GameData.facade.sendNotification(APP_NOTIFY.CORE_STARTUP);
  // A player without a name would be asked for one as the home opens.
  GameData.UserProxy.userInfo.name = '汤圆队长';
}
