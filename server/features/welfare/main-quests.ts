// The chain of quests that leads through the game, one at a time.

import { DungeonType } from '../../../common/enums/battle.ts';
import { MainTaskType, ServerOpenQuestType, TaskStatus, TaskType } from '../../../common/enums/welfare.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { MainTaskInfo } from '../../../common/tables/welfare.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { type Goal, isReached, measure } from './goals.ts';
import { placeInChain } from './main-quest-upgrade.ts';
import { type Progress, todayProgress, totalProgress } from './progress.ts';

const chains = playerRecord('main quest', ({ tables }) => ({
  /** The id of the quest after the last rewarded one; 0 at the end of the chain. */
  id: tables.main_quest.quests.first(),
  /** The ids of later quests that were rewarded before they moved back in the chain, e.g. [200054]. */
  rewardedAhead: [] as number[],
  /** The player's progress counts at the time of the last reward. */
  before: {} as Progress,
  /** The quest state last sent to the client. */
  told: { id: 0, progress: 0, status: TaskStatus.Running as TaskStatus },
}));

/** A dungeon quest names its dungeon by its first number, where the table of measures has a kind for each dungeon. */
function goalOf({ questType, number1 }: MainTaskInfo): Goal {
  if (questType !== MainTaskType.Dungeon) return { type: questType, number: number1 };
  const type = number1[0] === DungeonType.ELITE ? ServerOpenQuestType.EliteCopy : ServerOpenQuestType.Copy;
  return { type, number: number1.slice(1) };
}

/** The quest after the last rewarded one. Its id is 0 at the end of the chain. */
function currentQuest(player: Player) {
  const { id, before } = chains(player);
  const quest = player.tables.main_quest.quests.get(id);
  if (!quest) return { id: 0, progress: 0, status: TaskStatus.Rewarded };
  const goal = goalOf(quest);
  const progress = measure(player, goal, before) ?? 0;
  return { id, progress, status: isReached(goal, progress) ? TaskStatus.FinishNotRewarded : TaskStatus.Running };
}

/** The id of the next quest that is not yet rewarded; 0 at the end of the chain. */
function nextQuest(player: Player, { rearID }: MainTaskInfo): number {
  const next = player.tables.main_quest.quests.get(rearID);
  return next && chains(player).rewardedAhead.includes(rearID) ? nextQuest(player, next) : rearID;
}

/**
 * The counts from which the next quest is measured. Today's gifts count for it, because a player who has given to all
 * friends can give no more before tomorrow.
 */
function countsBeforeQuest(player: Player): Progress {
  const { SendVitality } = TaskType;
  const [total, today] = [totalProgress(player), todayProgress(player)];
  return { ...total, [SendVitality]: (total[SendVitality] ?? 0) - (today[SendVitality] ?? 0) };
}

function questData(player: Player) {
  const quest = currentQuest(player);
  const { id, progress, status } = quest;
  chains(player).told = quest;
  return { main_quest_id: id, main_quest_progress: progress, main_quest_status: status };
}

export const mainQuests: Feature = {
  upgrades: {
    'main quests keep their place in the reordered chain': {
      player(player) {
        const { id } = chains.read(player);
        if (id > player.tables.main_quest.quests.first()) Object.assign(chains(player), placeInChain(id));
      },
    },
  },

  signIn(player) {
    player.send('s2c_main_quest_data_notify', questData(player));
  },

  settle(player) {
    const { told } = chains(player);
    const { id, progress, status } = currentQuest(player);
    if (id === told.id && progress === told.progress && status === told.status) return;
    player.send('s2c_main_quest_data_notify', questData(player));
  },

  requests: {
    c2s_get_main_quest_reward_request(player, { main_quest_id = 0 }) {
      const { id, status } = currentQuest(player);
      const quest = player.tables.main_quest.quests.get(main_quest_id);
      if (!quest || main_quest_id !== id) refuse(MSG_ERROR_CODE.eEC_Quest_ConfigNotFound);
      if (status !== TaskStatus.FinishNotRewarded) refuse(MSG_ERROR_CODE.eEC_Quest_NotComplete);
      player.checkRoom(quest.rewards).give(quest.rewards);
      Object.assign(chains(player), { id: nextQuest(player, quest), before: countsBeforeQuest(player) });
      player.sendAfterReply('s2c_main_quest_data_notify', questData(player));
      return { main_quest_id };
    },
  },
};
