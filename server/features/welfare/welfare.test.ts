import { expect, test, vi } from 'vitest';
import { DungeonType } from '../../../common/enums/battle.ts';
import { MainTaskType, TaskStatus } from '../../../common/enums/welfare.ts';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { SECOND, startOfDay } from '../../../common/time.ts';
import { mainQuest } from '../../../content/welfare-main-quests.ts';
import { copyOldFolder, withGame } from '../../testing/data-folders.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';
import { builtTables as tables } from '../../testing/tables.ts';

const OPENED = new Date(2027, 2, 10, 12).getTime();
const game = useGame({ openingTime: OPENED });
const RAISE_A_HERO = 1120;

test('a daily task is counted, rewarded once, and reset the next day', async () => {
  const player = await game().enter('abc123');
  await game().dev.give('abc123', [{ id: SystemID.LEVEL, amount: 4 }]);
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
  expect(player.received.findLastIndex(({ name }) => name === 's2c_quest_data_notify')).toBeGreaterThan(
    player.received.findIndex(({ name }) => name === 's2c_get_quest_reward_response'),
  );

  await game().dev.setTime(startOfDay(OPENED, 1));
  expect(await claim()).toBe(MSG_ERROR_CODE.eEC_Quest_NotComplete);
  await raise();
  expect(task()).toEqual({ id: RAISE_A_HERO, status: 1, progress: 1 });
});

test('the main quests advance in order, and the current one survives a new sign-in', async () => {
  const player = await game().enterPrepared('abc123', { lv: 5, checkpointsWon: { [DungeonType.NORMAL]: 5 } });
  const { quests } = mainQuest;
  const current = () => player.last('s2c_main_quest_data_notify')!;
  const claim = async (main_quest_id = current().main_quest_id) => {
    const { err_code } = await player.ask('c2s_get_main_quest_reward_request', { main_quest_id });
    await player.ask('c2s_heartbeat_req');
    return err_code;
  };
  const claimAll = async () => {
    const claimed: string[] = [];
    while (current().main_quest_status === TaskStatus.FinishNotRewarded) {
      const quest = quests!.find(({ id }) => id === current().main_quest_id)!;
      expect(await claim(), quest.name).toBe(0);
      claimed.push(quest.name!);
    }
    return claimed;
  };
  const currentName = () => quests!.find(({ id }) => id === current().main_quest_id)!.name;
  expect(await claimAll()).toEqual(['通关1-2普通副本', '通关1-4普通副本']);
  expect(await claim(quests![0]!.id)).toBe(MSG_ERROR_CODE.eEC_Quest_ConfigNotFound);
  expect([currentName(), await claim()]).toEqual(['通关1-6普通副本', MSG_ERROR_CODE.eEC_Quest_NotComplete]);

  await player.ask('c2s_play_dungeon_req', { type: DungeonType.NORMAL, level: 6 });
  await player.ask('c2s_heartbeat_req');
  expect(await claimAll()).toEqual(['通关1-6普通副本', '玩家等级达到4级']);

  const again = game().connect('abc123');
  await again.signIn();
  expect(again.last('s2c_main_quest_data_notify')).toEqual(current());
});

test("a quest asks for a gift to a friend, and today's gifts count", async () => {
  const checkpointsWon = { [DungeonType.NORMAL]: 10, [DungeonType.ELITE]: 1 };
  const player = await game().enterPrepared('abc123', { lv: 8, checkpointsWon });
  const current = () => player.last('s2c_main_quest_data_notify')!;
  const claimAll = async () => {
    while (current().main_quest_status === TaskStatus.FinishNotRewarded) {
      await player.ask('c2s_get_main_quest_reward_request', { main_quest_id: current().main_quest_id });
      await player.ask('c2s_heartbeat_req');
    }
  };
  const { player_id } = player.last('s2c_be_added_friend')!.info[0]!;
  await player.ask('c2s_add_friend_req', { player_id });
  expect((await player.ask('c2s_send_friend_reward_req', { player_id })).err).toBe(0);
  await claimAll();
  const { number1, questType } = tables.main_quest.quests.get(current().main_quest_id!)!;
  expect([questType, number1]).toEqual([MainTaskType.Work, [1]]);
});

test('a player stored before the quests were reordered gets each reward once', async () => {
  const { quests } = tables.main_quest;
  await game().server.close();
  copyOldFolder(game().dataDir);
  await withGame(game().dataDir, [], each =>
    each.run(transaction => {
      const [key] = transaction.keys('main quest/');
      Object.assign(
        transaction.open(key!, () => ({})),
        { id: 200056 },
      );
    }),
  );
  await game().start();
  const player = game().connect('veteran1');
  await player.signIn();
  const current = () => player.last('s2c_main_quest_data_notify')!;
  const names = [];
  for (let claims = 0; claims < 2; claims++) {
    names.push(quests.get(current().main_quest_id!)!.name);
    await player.ask('c2s_get_main_quest_reward_request', { main_quest_id: current().main_quest_id });
    await player.ask('c2s_heartbeat_req');
  }
  // Between the two, today's chain has a rescue that came earlier in the former one.
  expect(names).toEqual(['玩家等级达到30级', '通关6-5普通副本']);
});

test('a gift that does not fit into the bag is refused, and stays claimable', async () => {
  const LEVEL_20_TALISMAN = 701005;
  const player = await game().enterPrepared('abc123', { lv: 20, gear: false });
  const claim = async () => (await player.ask('c2s_get_level_gift_request', { level: 20 })).err_code;
  await game().dev.give('abc123', [{ id: LEVEL_20_TALISMAN, amount: tables.items.bag_limit.talismanMax }]);
  expect(await claim()).toBe(MSG_ERROR_CODE.eEC_PackageFull);
  await game().dev.give('abc123', [{ id: LEVEL_20_TALISMAN, amount: -1 }]);
  expect(await claim()).toBe(0);
});

test('everybody hears of a fortune multiplier from 20 up, and of no other', async () => {
  const listener = await game().enter('def456');
  const player = await game().enterPrepared('abc123');
  await game().dev.command('abc123', 'recharge 8 5');
  const announced: number[] = [];
  const heardBy = ({ received }: TestPlayer) =>
    received.flatMap(({ name, fields }) =>
      name === 's2c_notice_notify' && fields.data?.prefab_id === 4001 ? Number(fields.data.content_param[1]) : [],
    );
  const start = Date.now();
  for (let draw = 0; draw < 55; draw++) {
    // One announcement a second goes to everybody. On a busy machine the last one may have left late in its second.
    await game().dev.setTime(start + draw * SECOND);
    const { crit_mul = 0 } = await player.ask('c2s_fortune_draw_request');
    if (crit_mul >= 20) announced.push(crit_mul);
    await vi.waitFor(() => expect([player, listener].map(heardBy)).toEqual([announced, announced]), 10 * SECOND);
  }
  expect(announced.length).toBeGreaterThan(0);
});
