// What the road costs: a frame while five heroes walk, and the memory that 200 steps leave behind.
import { GameData } from '../client/app/GameData.ts';
import { stage } from '../client/engine/display/stage.ts';
import type { AdventureView } from '../client/features/adventure/AdventureView.ts';
import { UIManager } from '../client/ui/UIManager.ts';
import { EVENT_ID } from '../common/enums/adventure.ts';
import { HOUR } from '../common/time.ts';
import { atMost, type Figure } from '../tools/figures.ts';
import { memoryUse } from './browser-measurements.ts';
import { sceneCost } from './scene-cost.ts';

const { TREASURE_BOX, TREASURY, FORTUNE_CAT, DRUM_STICK, BEAUTY_SHOWER } = EVENT_ID;
const EVENTS = [TREASURE_BOX, TREASURY, FORTUNE_CAT, DRUM_STICK, BEAUTY_SHOWER];
const HEROES = [1, 3, 4, 5, 6].map((position, index) => [position, 901001 + index] as const);
const STEP_FRAME_MS = 100;

const wait = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));

export default async function measure(): Promise<Figure[]> {
  await import('./pages/home.ts');
  await wait(3000);
  UIManager.startup('AdventureView');
  const findScene = () => GameData.facade.retrieveMediator('AdventureViewMediator')?.viewComponent as AdventureView;
  while (!findScene()?.isOpened || UIManager.has('SwitchSceneLoadingView')) await wait(100);
  const { battleStage } = findScene();
  battleStage.setHeroes(HEROES);
  await wait(2000);
  GameData.AdventureProxy.isAdventuring = true;
  findScene().updateAdventureState();

  const walking = await sceneCost('adventure', () => battleStage.speedX || battleStage.march(1300));

  // The measurement above has run the game's clock ahead of the real one.
  let now = performance.now() + HOUR;
  const takeSteps = async (count: number) => {
    for (let step = 0; step < count; step++) {
      const reply = { result: 0, event_id: EVENTS[step % EVENTS.length], is_win: true, gold_mul: 2, reward: [] };
      GameData.facade.sendNotification('s2c_enter_adventure_response', reply);
      while (GameData.AdventureProxy.isAdventuring) {
        now += STEP_FRAME_MS;
        stage.frame(now);
        await wait(0);
      }
    }
    return memoryUse();
  };
  // Drawing every frame of 200 steps would take minutes without a graphics card.
  const { renderer } = stage;
  const render = renderer.render.bind(renderer);
  let frames = 0;
  renderer.render = ((...args: Parameters<typeof render>) => {
    if (++frames % 13 === 0) render(...args);
  }) as typeof render;
  const early = await takeSteps(EVENTS.length * 5);
  const late = await takeSteps(200);
  const growth = (key: 'heap' | 'textures', limit: number) =>
    atMost(`adventure, growth of ${key} in 200 steps`, (late[key] / early[key] - 1) * 100, limit, '%');
  return [...walking, growth('textures', 0), growth('heap', 10)];
}
