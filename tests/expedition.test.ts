// A player dreams through a chapter's end, rearranges the dreamers, and clears a planet chapter for its box and bonus.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DungeonType } from '../common/enums/battle.ts';
import { openAtHome, type Player } from './driver.ts';

const DREAM = 'DreamLandView';
const EDITOR = 'DreamLandBattleArrayView';
const PLANETS = 'PlanetAdventureView';

let player: Player;
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));

async function enter(hubEntry: number): Promise<void> {
  await player.tap('HomeView', 'btn_family');
  await player.tap('ActivityDungeonView', `list_dungeon[${hubEntry}]`);
}

/** Whether a control appears or disappears before the battle screen has opened. */
const changesBeforeFight = (view: string, control: string): Promise<boolean> =>
  player.page.evaluate(
    ([view, control]) =>
      new Promise(done => {
        const isShown = () => 'found' in probe.read(view, control);
        const before = isShown();
        const look = () => {
          if (probe.views().includes('BattleFieldView')) done(false);
          else if (isShown() === before) requestAnimationFrame(look);
          else done(true);
        };
        look();
      }),
    [view, control] as const,
  );

beforeAll(async () => {
  player = await openAtHome({ lv: 90, vip: 3, checkpointsWon: { [DungeonType.DRAEM]: 4, [DungeonType.PLANET]: 2 } });
});
afterAll(() => player?.close());

test('a dream skips the known path, opens the chest after the fifth fight, and keeps its heroes', async () => {
  await enter(3);
  await reads(DREAM, 'lab_best').toBe('1-4');
  await player.tap(DREAM, 'btn_go');
  await player.tap('DreamLandPromptView', 'btn_confirm');
  await player.tap(DREAM, 'btn_quick');
  await player.dismiss('BattleVictoryView');

  await player.tap(DREAM, 'btn_battlearray');
  await player.tap(EDITOR, 'list_hero[0]');
  await reads('ToastView', 'lab_content').toBe('梦境中不可上下阵英雄哦');
  const first = await player.text(EDITOR, 'box_slots.box_battlehero0.lab_heroname');
  const swap = () => player.drag(EDITOR, 'box_slots.box_battlehero0', 'box_slots.box_battlehero5');
  await player.loseAnswer('c2s_update_battlearray_request', swap);
  await reads(EDITOR, 'box_slots.box_battlehero5.lab_heroname').toBe(first);
  await player.tap(EDITOR, 'btn_close');

  const isTold = changesBeforeFight(DREAM, 'box_node4.img_current');
  await player.tap(DREAM, 'box_node4.btn_challenge');
  expect(await isTold).toBe(false);
  await player.tap('BattleFieldView', 'box_battle.btn_skip');
  await player.dismiss('BattleVictoryView');
  await player.waitFor('GetItemView');
  expect(await player.text(DREAM, 'box_node0.lab_name')).toBe('1-1');
  await player.dismiss('GetItemView');
  await reads(DREAM, 'box_node0.lab_name').toBe('2-1');
  await player.tap(DREAM, 'btn_abandon');
  await player.tap('AlertView', 'btn_confirm');
});

test("a planet chapter's box comes before its bonus, which is offered again after a reload", async () => {
  await player.tap(DREAM, 'btn_close');
  await player.tap('ActivityDungeonView', 'list_dungeon[4]');
  const isTold = changesBeforeFight(PLANETS, 'box_node2.img_pass');
  await player.tap(PLANETS, 'box_node2.btn_challenge');
  await player.tap('SelectDifficultyView', 'list_level[0].btn_challenge');
  expect(await isTold).toBe(false);
  await player.tap('BattleFieldView', 'box_battle.btn_skip');
  await player.dismiss('BattleVictoryView');
  await player.waitFor('GetItemView');
  expect(await player.views()).not.toContain('SelectBuffView');
  await player.dismiss('GetItemView');
  await player.waitFor('SelectBuffView');

  await player.reload();
  await player.signIn();
  await enter(4);
  await player.tap('SelectBuffView', 'list_select[2]');
  await player.tap('SelectBuffView', 'btn_go');
  await reads('ToastView', 'lab_content').toBe('星星不够啊');
  await player.tap('SelectBuffView', 'list_select[0]');
  await player.tap('SelectBuffView', 'btn_go');
  await reads(PLANETS, 'box_node0.lab_name').toBe('2-1');
  await reads(PLANETS, 'box_property.list_property[0].lab_num').toMatch(/^\+[1-9]/);
});

test('the dream that was given up before the reload is still over', async () => {
  await player.tap(PLANETS, 'btn_close');
  await player.tap('ActivityDungeonView', 'list_dungeon[3]');
  await reads(DREAM, 'lab_times').toBe('0');
  await player.tap(DREAM, 'btn_go');
  await player.tap('DreamLandPromptView', 'btn_cancel');
  expect(await player.text(DREAM, 'lab_best')).toBe('1-5');
});
