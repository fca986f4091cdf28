// What a frame of the bombardment screen costs during automatic fire.
import { GameData } from '../client/app/GameData.ts';
import { clock } from '../client/engine/core/clock.ts';
import { stage } from '../client/engine/display/stage.ts';
import { SocketManager } from '../client/net/SocketManager.ts';
import { UIManager } from '../client/ui/UIManager.ts';
import { BattleArrayType } from '../common/rules/player.ts';
import type { Figure } from '../tools/figures.ts';
import { takeOverFrames, until, wait } from './gallery/frames.ts';
import { startSimulatedGame } from './pages/simulated.ts';
import { FRAME_MS, frameCost } from './scene-cost.ts';

const EVENING = new Date(2030, 0, 5, 18, 1).getTime();
const HEROES = [1, 3, 4, 5, 6].map((position, index) => [position, 901001 + index] as const);

export default async function measure(): Promise<Figure[]> {
  await startSimulatedGame();
  const drawFrame = stage.frame.bind(stage);
  takeOverFrames();
  await until(() => (UIManager.has('HomeView') ? undefined : 'the home does not open'));

  // There is no server: every shot is accepted at once, and leaves no cool-down.
  const model = GameData.WorldBossProxy;
  let shots = 0;
  SocketManager.sendMsg = (name, _fields, _okHandler, shot) => {
    if (name !== 'c2s_world_boss_fire_request') return false;
    shots++;
    GameData.facade.sendNotification('s2c_world_boss_fire_response', { damage: 12_345 }, shot);
    if (model.currFirePos === HEROES.at(-1)![0]) model.lastFireTime = 0;
    return false;
  };
  GameData.updateServerTime(EVENING);
  GameData.UserProxy.userInfo.lv = 60;
  GameData.BattleArrayProxy.formations.set(BattleArrayType.WorldBoss, new Map(HEROES));
  Object.assign(model, { isJoin: true, autoMode: true, currBossLevel: 20, curBossHPRemain: 4_000_000 });
  UIManager.startup('WorldBossView');
  // One volley loads the skeletons of all heroes.
  await until(() => (shots > HEROES.length ? undefined : 'the heroes do not fire'));
  await wait(500);
  // The countdowns follow the frames, which run faster than real time.
  const openedAt = clock.now;
  GameData.getNowTime = () => EVENING + clock.now - openedAt;
  // A frame takes only 0.01 ms, so the ratio differs by a fifth from run to run.
  return frameCost('world boss', () => drawFrame(clock.now + FRAME_MS), { keepSkeletons: true, limit: 1.8 });
}
