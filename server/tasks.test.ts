import { expect, test } from 'vitest';
import { MSG_ERROR_CODE } from '../common/result.ts';
import { MainTaskType } from '../common/terms/tasks.ts';
import { startOfDay } from '../common/time.ts';
import { mainQuest } from '../content/tasks.ts';
import { useGame } from './testing/game.ts';

const game = useGame();
const RAISE_A_HERO = 1120;

test('a daily task is counted, rewarded once, and there again the next day', async () => {
  const player = await game().enter('abc123');
  const raise = async () => {
    await player.ask('c2s_hero_level_up_request', { id: 901001, lev_up_count: 1 });
    await player.ask('c2s_heartbeat_req');
  };
  const claim = async () => (await player.ask('c2s_get_quest_reward_request', { id: RAISE_A_HERO })).err_code;
  const task = () => player.last('s2c_quest_data_notify')?.data;
  expect(await claim()).toBe(MSG_ERROR_CODE.eEC_Quest_NotComplete);
  await raise();
  expect(task()).toEqual({ id: RAISE_A_HERO, status: 1, progress: 1 });
  expect([await claim(), await claim()]).toEqual([0, MSG_ERROR_CODE.eEC_Quest_NotComplete]);
  expect(task()).toEqual({ id: RAISE_A_HERO, status: 2, progress: 1 });
  expect(player.told.findLastIndex(({ name }) => name === 's2c_quest_data_notify')).toBeGreaterThan(
    player.told.findIndex(({ name }) => name === 's2c_get_quest_reward_response'),
  );

  await game().dev.setTime(startOfDay(Date.now(), 1));
  expect(await claim()).toBe(MSG_ERROR_CODE.eEC_Quest_NotComplete);
  await raise();
  expect(task()).toEqual({ id: RAISE_A_HERO, status: 1, progress: 1 });
});

test('the main quests lead from one to the next, and some are done before they come up', async () => {
  const player = await game().enter('abc123');
  const { quests } = mainQuest;
  const current = () => player.last('s2c_main_quest_data_notify')!;
  const kind = () => quests!.find(({ id }) => id === current().main_quest_id)!.questType;
  const claim = async () => {
    const { err_code } = await player.ask('c2s_get_main_quest_reward_request', {
      main_quest_id: current().main_quest_id,
    });
    await player.ask('c2s_heartbeat_req');
    return err_code;
  };
  expect([kind(), current().main_quest_status]).toEqual([MainTaskType.Work, 0]);
  expect(await claim()).toBe(MSG_ERROR_CODE.eEC_Quest_NotComplete);
  await player.ask('c2s_work_collect_reward_request');
  await player.ask('c2s_heartbeat_req');
  expect(current()).toMatchObject({ main_quest_progress: 1, main_quest_status: 1 });
  expect(await claim()).toBe(0);
  // Newcomers are past the level that the next one asks for.
  expect(kind()).toBe(MainTaskType.PlayerLevel);
  expect(await claim()).toBe(0);
  expect([kind(), current().main_quest_status]).toEqual([MainTaskType.SendVitality, 0]);
});
