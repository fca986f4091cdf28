// Assembles the real screen manager from the modules of this folder.
import { GameData } from '../app/GameData.ts';
import '../engine/layout/builtin.ts';
import { clickSound } from '../engine/widgets/button.ts';
import * as alerts from './alerts.ts';
import * as badges from './badges.ts';
import * as places from './bounds.ts';
import * as celebrations from './celebrations.ts';
import * as drags from './drags.ts';
import * as layers from './layers.ts';
import * as motion from './motion.ts';
import * as resources from './resources.ts';
import * as records from './screen-registry.ts';
import * as screens from './screens.ts';
import * as tips from './tips.ts';
import * as toasts from './toasts.ts';
import { type ScreenManager, setUIManager } from './UIManager.ts';

const operations = {
  ...records,
  ...screens,
  ...layers,
  ...resources,
  ...toasts,
  ...alerts,
  ...tips,
  ...motion,
  ...badges,
  ...drags,
  ...places,
  ...celebrations,
};

/** Installs the screen manager. Call it once, after the stage has been created. */
export function startScreens(): void {
  const manager: ScreenManager = Object.assign(layers.state, operations);
  setUIManager(manager);
  layers.setStage();
  clickSound.play = () => GameData.SoundProxy.playClickSound();
}
