// The tutorial's steps on the way from the chapter map into a fight.
import { DungeonType } from '../../../common/enums/battle.ts';
import type { GuideStep } from '../../../common/enums/guide.ts';
import { GameData } from '../../app/GameData.ts';
import type { Node } from '../../engine/display/node.ts';

/** The steps that point at checkpoint 1, 2 and 3. */
const CHECKPOINT_STEPS: Readonly<Record<number, readonly GuideStep[]>> = {
  [DungeonType.NORMAL]: ['chapter.normal1', 'chapter.normal2', 'chapter.normal3'],
  [DungeonType.ELITE]: ['chapter.elite1', 'chapter.elite2', 'chapter.elite3'],
};

export function bindEliteTab(tab: Node): void {
  GameData.GuideProxy.registerGuide('map.elite', tab);
}

export function bindFirstPlanet(planet: Node, handler: () => void): void {
  GameData.GuideProxy.registerGuide('map.firstPlanet', planet, { handler, needWait: true });
}

export function bindLadderButton(type: number, checkpointID: number, button: Node): void {
  const step = CHECKPOINT_STEPS[type]?.[checkpointID - 1];
  if (step) GameData.GuideProxy.registerGuide(step, button, { needWait: true });
}

export function bindFightButton(button: Node): void {
  GameData.GuideProxy.registerGuide('checkpoint.fight', button, { needWait: true });
}

/** One button for two steps: after one of them the player stays on the map, after the other they are at home. */
export function bindLadderClose(button: Node, goHome: () => void): void {
  GameData.GuideProxy.registerGuide('chapter.close', button, { needWait: true });
  GameData.GuideProxy.registerGuide('chapter.goHome', button, { handler: goHome, needWait: true });
}

export function bindFirstStarBox(box: Node, handler: () => void): void {
  GameData.GuideProxy.registerGuide('chapter.starBox', box, { handler });
}

/** Lets a step that waits for its control go on. */
export function resumeTutorial(): void {
  GameData.facade.sendNotification('StartNormalGuide');
}
