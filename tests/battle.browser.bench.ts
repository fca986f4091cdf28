// What a fight of five against five costs a frame, and whether fights leave anything behind.
import { GameData } from '../client/app/GameData.ts';
import { clock } from '../client/engine/core/clock.ts';
import { stage } from '../client/engine/display/stage.ts';
import type { HomeView } from '../client/features/home/HomeView.ts';
import { UIManager } from '../client/ui/UIManager.ts';
import { Aim } from '../common/tables/battle.ts';
import { atMost, type Figure } from '../tools/figures.ts';
import { castOf, recordOf } from './battle-records.ts';
import { takeOverFrames, until, wait } from './gallery/frames.ts';
import { countUsage } from './gallery/measure.ts';
import { startSimulatedGame } from './pages/simulated.ts';
import { find } from './probe.ts';
import { FRAME_MS, frameCost } from './scene-cost.ts';

const FIGHTS = 50;
/** Enough casts to outlast the frames that `compare` runs. */
const BUSY_CASTS = 1200;
const CASTS_A_ROUND = 10;
const BUFF_CASTS = 2 * CASTS_A_ROUND;

/** Starts a fight in which both sides cast nothing but skills on everybody. */
async function startFight(casts: number): Promise<void> {
  const skills = [...GameData.tables.skill.skills.values()].filter(
    ({ effects }) => effects[0]?.effectid && effects[0].aims === Aim.All,
  );
  const actions = Array.from({ length: casts }, (_, i) => castOf(skills[i % skills.length]!, i % 2 ? 7 : 1));
  // As in a real fight, a buff ends after two rounds.
  const buffs = actions.map(({ buff }) => [...buff]);
  for (const [i, { buff }] of actions.entries()) {
    buff.unshift(...(buffs[i - BUFF_CASTS] ?? []).map(ended => ({ ...ended, is_destroy: true })));
  }
  const record = recordOf(actions);
  for (const [i, turn] of record.round_info.entries()) turn.round = 1 + Math.floor(i / CASTS_A_ROUND);
  GameData.facade.sendNotification('s2c_battle_notify', record);
  await until(() => (GameData.BattleFieldProxy.inBattle ? undefined : 'the fight does not start'));
}

async function playFights(count: number): Promise<Record<string, number>> {
  for (let i = 0; i < count; i++) {
    await startFight(6);
    await until(() => (UIManager.has('BattleVictoryView') ? undefined : 'the fight does not end'));
    await wait(500);
    probe.draw();
    UIManager.shutdown('BattleVictoryView');
    await wait(1000);
  }
  // A cat's speech bubble holds a texture while it shows.
  const home = find('HomeView', '') as HomeView;
  await until(() => (home.heroViews.some(hero => hero.isSpeaking) ? 'the cats at home keep talking' : undefined));
  return countUsage();
}

export default async function measure(): Promise<Figure[]> {
  await startSimulatedGame();
  const drawFrame = stage.frame.bind(stage);
  takeOverFrames();
  await until(() => (UIManager.has('HomeView') ? undefined : 'the home does not open'));
  await wait(1000);
  const before = await playFights(5);
  const after = await playFights(FIGHTS);

  await startFight(BUSY_CASTS);
  await wait(5200);
  return [
    // The ratio differs by a tenth from run to run.
    ...(await frameCost('fight', () => drawFrame(clock.now + FRAME_MS), { limit: 1.65 })),
    atMost(`textures after ${FIGHTS} fights`, after['texture px']! - before['texture px']!, 0, 'px more'),
    atMost(`heap after ${FIGHTS} fights`, (after['heap (KB)']! / before['heap (KB)']! - 1) * 100, 10, '% more'),
  ];
}
