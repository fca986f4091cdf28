// What a fight of five against five costs a frame, and whether fights leave anything behind.
import { Container } from 'pixi.js';
import { GameData } from '../client/app/GameData.ts';
import { clock } from '../client/engine/core/clock.ts';
import { stage } from '../client/engine/display/stage.ts';
import type { HomeView } from '../client/features/home/HomeView.ts';
import { UIManager } from '../client/ui/UIManager.ts';
import { Aim } from '../common/tables/battle.ts';
import { atMost, type Figure } from '../tools/figures.ts';
import { compare, copySprites } from './bare.ts';
import { castOf, recordOf } from './battle-records.ts';
import { takeOverFrames, until, wait } from './gallery/frames.ts';
import { countUsage } from './gallery/measure.ts';
import { startSimulatedGame } from './pages/simulated.ts';
import { find } from './probe.ts';

const FRAME_MS = 1000 / 60;
const FIGHTS = 50;
/** Enough casts to outlast the frames that `compare` runs. */
const BUSY_CASTS = 600;

/** Starts a fight in which both sides cast nothing but skills on everybody. */
async function startFight(casts: number): Promise<void> {
  const skills = [...GameData.tables.skill.skills.values()].filter(
    ({ effects }) => effects[0]?.effectid && effects[0].aims === Aim.All,
  );
  const actions = Array.from({ length: casts }, (_, i) => castOf(skills[i % skills.length]!, i % 2 ? 7 : 1));
  GameData.facade.sendNotification('s2c_battle_notify', recordOf(actions));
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
  const bare = new Container();
  probe.draw();
  const sprites = copySprites([stage.pixi], bare);
  const effects = UIManager.battleSkillEffectLayer.numChildren + UIManager.battleTextLayer.numChildren;
  const [ours] = compare(
    () => drawFrame(clock.now + FRAME_MS),
    frame => {
      // As in a fight, the topmost sprites move and one of them comes or goes every other frame.
      for (const sprite of sprites.slice(-effects)) sprite.y += frame % 2 ? 1 : -1;
      sprites.at(-1)!.visible = frame % 4 < 2;
      stage.renderer.render(bare);
    },
  );
  return [
    `fight: ${sprites.length} sprites, ${effects} effects`,
    atMost(`fight, ${ours.ms.toFixed(3)} ms a frame`, ours.ratio, 1.5, 'times its bare sprites'),
    atMost(`textures after ${FIGHTS} fights`, after['texture px']! - before['texture px']!, 0, 'px more'),
    atMost(`heap after ${FIGHTS} fights`, (after['heap (KB)']! / before['heap (KB)']! - 1) * 100, 10, '% more'),
  ];
}
