// The tutorial's steps on the way from the chapter map into a fight.
import { DungeonType } from '../../../common/enums/battle.ts';
import { GameData } from '../../app/GameData.ts';
import type { Node } from '../../engine/display/node.ts';

/** The modules that lead to checkpoint 1, 2, 3 and so on of the normal dungeon. */
const NORMAL_MODULES = [115, 116, 117, 118, 120, 119, 124, 125, 126];
/** The same for the elite dungeon. They have one step more, the elite tab, before the planet. */
const ELITE_MODULES = [127, 128, 129];
const STAR_BOX_MODULE = 137;

function bind(modules: readonly number[], step: number, control: Node, handler?: () => void): void {
  for (const module of modules) GameData.GuideProxy.registerGuide(module, step, control, { handler, needWait: true });
}

export function bindEliteTab(tab: Node): void {
  for (const module of ELITE_MODULES) GameData.GuideProxy.registerGuide(module, 2, tab);
}

export function bindFirstPlanet(planet: Node, open: () => void): void {
  bind([...NORMAL_MODULES, STAR_BOX_MODULE], 2, planet, open);
  bind(ELITE_MODULES, 3, planet, open);
}

export function bindLadderButton(type: number, checkpointID: number, button: Node): void {
  if (type === DungeonType.ELITE) bind(ELITE_MODULES.slice(checkpointID - 1, checkpointID), 4, button);
  else bind(NORMAL_MODULES.slice(checkpointID - 1, checkpointID), 3, button);
}

export function bindFightButton(button: Node): void {
  bind(NORMAL_MODULES, 4, button);
  bind(ELITE_MODULES, 5, button);
}

export function bindLadderClose(button: Node, goHome: () => void): void {
  bind([117, 119], 5, button, goHome);
  bind([126], 5, button);
  bind([129], 6, button);
}

export function bindFirstStarBox(box: Node, handler: () => void): void {
  GameData.GuideProxy.registerGuide(STAR_BOX_MODULE, 3, box, { handler });
}

/** Lets a step that waits for its control go on. */
export function resumeTutorial(): void {
  GameData.facade.sendNotification('StartNormalGuide');
}
