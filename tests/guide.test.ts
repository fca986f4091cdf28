// A newcomer follows the tutorial through the first sitting, with a turned window, a cut line and a reload on the way.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DungeonType } from '../common/enums/battle.ts';
import { guideSteps } from '../common/enums/guide.ts';
import { type DevClient, devClient } from '../server/dev-client.ts';
import { open, type Player, SMALL } from './driver.ts';
import { registerAndTakeName } from './new-account.ts';
import { Pupil } from './tutorial-pupil.ts';

const ACCOUNT = 'newcat1';
/** Long, because the tutorial's fights play at their normal speed. */
const TIMEOUT_MS = 400_000;

let player: Player;
let server: DevClient;
let pupil: Pupil;

beforeAll(async () => {
  player = await open({ size: SMALL, patience: 30_000, hasTutorial: true });
  server = devClient(player.address);
  pupil = new Pupil(player);
  await player.limitDrawing();
});
afterAll(() => player?.close());

test('the frame leads through fights, heroes and the first rescue to new friends', {
  timeout: TIMEOUT_MS,
}, async () => {
  await registerAndTakeName(player, ACCOUNT);
  await pupil.followUntil('FirstFight home.map');
  expect(await player.page.evaluate(() => probe.locate('MainMenuView', 'btn_bag'))).toEqual({
    fault: 'MainMenuView.btn_bag is covered by GuideView',
  });

  await pupil.followUntil('Gear hero.strengthen');
  await player.resize({ width: SMALL.height, height: SMALL.width });
  for (const step of ['Gear strengthen.raise', 'Gear strengthen.close']) {
    await pupil.followUntil(step);
    expect(await player.page.evaluate(() => probe.doGainsCoverLesson()), step).toBe(false);
  }
  await player.resize(SMALL);

  await pupil.followUntil('Rescue rescue.free');
  await player.reload();
  await player.tap('LoginView', 'btn_login');
  await pupil.followThrough('Rescue home.adventure');

  await pupil.followUntil('NewHeroGear hero.wearBest');
  const signIns = async () => (await server.traffic('c2l_player_login_request')).length;
  const signInsBefore = await signIns();
  await server.drop(ACCOUNT);
  // A tap before the game has noticed the cut would be lost.
  await expect.poll(signIns).toBeGreaterThan(signInsBefore);

  await pupil.followUntil('NewHeroGear strengthen.raise');
  await player.reload();
  await player.tap('LoginView', 'btn_login');
  // The frame round the add button has to wait for the players whom it adds, who are lost with the line at first.
  await server.delay('c2s_recommend_friend_req', null);
  await pupil.followThrough('Friends friends.recommended');
  await expect.poll(() => server.traffic('c2s_recommend_friend_req')).toHaveLength(1);
  await server.delay('c2s_recommend_friend_req', 0);
  await server.drop(ACCOUNT);
  await pupil.followThrough('Friends friends.close');
  expect(pupil.toasts).not.toContain('暂无可穿戴的装备。');

  const modules = new Set(pupil.steps.map(step => step.split(' ')[0]));
  const names = Object.keys(guideSteps);
  expect([...modules]).toEqual(names.slice(0, names.indexOf('Friends') + 1));
  expect(await server.traffic('c2s_equip_put_on_req')).toHaveLength(8);
  expect(await server.traffic('c2s_add_friend_req')).not.toHaveLength(0);
});

test('a hint points at a finished quest, and a tap elsewhere does its own work', async () => {
  await server.createPlayer('veteran1', { gear: false, checkpointsWon: { [DungeonType.NORMAL]: 2 } });
  await player.reload();
  await player.signIn('veteran1');
  expect(await player.text('GuideView', 'lab_content')).toContain('有新的任务奖励可以领取哦');
  await player.tap('MainMenuView', 'btn_herolist');
  await player.waitFor('HeroDetailView');
  expect(await player.views()).not.toContain('GuideView');
});

test("a screen's own hint shows, though the covered quest line asks for one just after it", async () => {
  await player.tap('HeroDetailView', 'box_pet');
  await player.waitFor('GetEquipView');
  await player.waitFor('GuideView');
});
