// The chain of quests that leads through the game, one at a time.

import { MainTaskType, TaskStatus, TaskType } from '../../../common/enums/welfare.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { lineupPower } from '../../../common/rules/statistics.ts';
import { questGoal } from '../../../common/rules/welfare-quests.ts';
import type { MainTaskInfo } from '../../../common/tables/welfare.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { type Progress, totalProgress } from './progress.ts';

const chains = playerRecord('main quest', ({ tables }) => ({
  /** The one after the last that was rewarded; 0 at the end of the chain. */
  id: tables.main_quest.quests.first(),
  /** What the player had done by then. */
  before: {} as Progress,
  /** What the client has been told. */
  told: { id: 0, progress: 0, status: TaskStatus.Running as TaskStatus },
}));

/** What is counted from the last reward on. */
const deeds: Readonly<Record<number, TaskType>> = {
  [MainTaskType.SendVitality]: TaskType.SendVitality,
  [MainTaskType.Chat]: TaskType.Chat,
  [MainTaskType.Work]: TaskType.Work,
  [MainTaskType.Shop]: TaskType.Shop,
};

/** What a player is or owns, whenever it came about. */
const states: Readonly<Record<number, (player: Player, quest: MainTaskInfo) => number>> = {
  [MainTaskType.HeroLevelUp]: ({ record }, { number1: [, lv = 0] }) =>
    [...record.heroes.values()].filter(hero => hero.lv >= lv).length,
  [MainTaskType.HeroStarUp]: ({ record }, { number1: [, star = 0] }) =>
    [...record.heroes.values()].filter(hero => hero.star >= star).length,
  [MainTaskType.BattleValue]: ({ tables, record }) => lineupPower(tables, record),
  [MainTaskType.PlayerLevel]: player => player.lv,
};

/**
 * What can't be done before these screens are built. Levels come from fights, and heroes grow no higher than the player.
 * Who builds one takes its kinds out.
 */
export const questScreensToCome: Readonly<Record<number, string>> = {
  [MainTaskType.PlayerLevel]: 'PlanetMapView',
  [MainTaskType.HeroLevelUp]: 'PlanetMapView',
  [MainTaskType.HeroStarUp]: 'PlanetMapView',
  [MainTaskType.BattleValue]: 'PlanetMapView',
  [MainTaskType.SendVitality]: 'FriendView',
  [MainTaskType.Chat]: 'ChatView',
  [MainTaskType.Work]: 'WorkView',
  [MainTaskType.Shop]: 'ShopView',
};

function progressOf(player: Player, quest: MainTaskInfo): number | undefined {
  const deed = deeds[quest.questType];
  if (!deed) return states[quest.questType]?.(player, quest);
  return (totalProgress(player)[deed] ?? 0) - (chains(player).before[deed] ?? 0);
}

/** The next quest that is done or can be. There may be none for now: the chain goes on when more of the game is open. */
function currentQuest(player: Player) {
  const { quests } = player.tables.main_quest;
  const passed = new Set<number>();
  for (let quest = quests.get(chains(player).id); quest; quest = quests.get(quest.rearID)) {
    const { id, questType } = quest;
    // Each kind asks for more from one quest to the next.
    if (passed.has(questType)) continue;
    const progress = progressOf(player, quest);
    if (progress !== undefined) {
      if (progress >= questGoal(quest)) return { id, progress, status: TaskStatus.FinishNotRewarded };
      if (!(questType in questScreensToCome)) return { id, progress, status: TaskStatus.Running };
    }
    passed.add(questType);
  }
  return { id: 0, progress: 0, status: TaskStatus.Rewarded };
}

function questData(player: Player) {
  const quest = currentQuest(player);
  const { id, progress, status } = quest;
  chains(player).told = quest;
  return { main_quest_id: id, main_quest_progress: progress, main_quest_status: status };
}

export const mainQuests: Feature = {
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
      player.give(quest.rewards);
      Object.assign(chains(player), { id: quest.rearID, before: { ...totalProgress(player) } });
      player.sendAfterReply('s2c_main_quest_data_notify', questData(player));
      return { main_quest_id };
    },
  },
};
