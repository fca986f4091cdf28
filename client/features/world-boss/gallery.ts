import { HOUR, MINUTE, SECOND } from '../../../common/time.ts';
import type { Gallery, Step, Tools } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';

const VIEW = 'WorldBossView';
/** The health is written across the whole bar, not only across its filling. */
const ignore = /lab_bosshp .* sticks out/;
const model = () => GameData.WorldBossProxy;

/** Moves the server's clock on in steps, at each of which the simulated players act. */
async function passTime({ server, wait }: Tools, stepMs: number, steps = 1): Promise<void> {
  const start = GameData.getNowTime();
  for (let step = 1; step <= steps; step++) await server.setTime(start + step * stepMs);
  // Game time stands still until this is answered, and the new clock arrives before the answer.
  model().requestDamageRank();
  await wait(500);
}

const openWindow: Step = async tools => {
  await passTime(tools, 6 * HOUR + SECOND);
  await passTime(tools, 20 * SECOND, 10);
};

const join: Step = async ({ tap }) => {
  await tap(VIEW, 'btn_join');
  await tap('WorldBossBattleArrayPromptView', 'btn_confirm');
};

/** Fires as the cursor crosses the middle of the aim bar. */
const firePerfectly: Step = async ({ until, find }) => {
  await until(() => model().canFire());
  find(VIEW, 'img_cursor').x = 107;
  find(VIEW, 'box_ship').emit('press');
};

export const gallery: Gallery = {
  screens: {
    WorldBossBattleArrayView: {},
    WorldBossInspireView: {},
    WorldBossView: [
      { name: 'waiting' },
      { name: 'open', ignore, before: openWindow },
      { name: 'joining', ignore, act: join, waitMs: 900 },
      { name: 'two heroes', ignore, player: { heroes: 2 }, before: openWindow, act: join },
      { name: 'loading', ignore, before: () => model().requestInspire(1) },
      { name: 'running in', ignore, waitMs: 900 },
      { name: 'flight', ignore, act: firePerfectly, waitMs: 1100 },
      { name: 'hit', ignore, act: firePerfectly, waitMs: 2100 },
    ],
    WorldBossBattleArrayPromptView: {},
    WorldBossRankView: {},
    WorldBossTreasureBoxView: [{ name: 'early' }, { before: tools => passTime(tools, 2 * MINUTE, 9) }],
  },
};
