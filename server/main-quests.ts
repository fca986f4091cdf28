// The chain of quests that leads through the game, one at a time.
import { MSG_ERROR_CODE } from '../common/result.ts';
import { questGoal } from '../common/rules/quests.ts';
import { lineupPower } from '../common/rules/statistics.ts';
import type { MainTaskInfo } from '../common/tables/rewards.ts';
import type { Tables } from '../common/tables.ts';
import { MainTaskType, TaskStatus, TaskType } from '../common/terms/tasks.ts';
import type { Feature } from './core/feature.ts';
import { type Player, part } from './core/player.ts';
import { refuse } from './core/turn.ts';
import { deedsEver } from './deeds.ts';

const chains = part('main quest', ({ tables }) => ({
  id: openQuest(tables, tables.main_quest.quests.first())?.id ?? 0,
  /** How often the player had done what it asks for when it came up. */
  before: 0,
  /** What the client has been told. */
  progress: 0,
  status: TaskStatus.Running as TaskStatus,
}));

/** What is counted from the moment on at which the quest comes up. */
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

/** The first quest from a given one on that can be done. What features to come ask for is passed over. */
function openQuest({ main_quest: { quests } }: Tables, id: number): MainTaskInfo | undefined {
  let quest = quests.get(id);
  while (quest && !deeds[quest.questType] && !states[quest.questType]) quest = quests.get(quest.rearID);
  return quest;
}

const doneFor = (player: Player, quest: MainTaskInfo) => {
  const deed = deeds[quest.questType];
  return deed ? (deedsEver(player)[deed] ?? 0) : 0;
};

/** Brings the quest's progress up to date; whether it has changed. */
function measure(player: Player): boolean {
  const chain = chains(player);
  const quest = player.tables.main_quest.quests.get(chain.id);
  if (!quest || chain.status === TaskStatus.Rewarded) return false;
  const progress = states[quest.questType]?.(player, quest) ?? doneFor(player, quest) - chain.before;
  const isReached = progress >= questGoal(quest);
  const status = isReached ? TaskStatus.FinishNotRewarded : TaskStatus.Running;
  const hasChanged = progress !== chain.progress || status !== chain.status;
  Object.assign(chain, { progress, status });
  return hasChanged;
}

const questData = ({ id, progress, status }: ReturnType<typeof chains>) => ({
  main_quest_id: id,
  main_quest_progress: progress,
  main_quest_status: status,
});

export const mainQuests: Feature = {
  signIn(player) {
    measure(player);
    player.tell('s2c_main_quest_data_notify', questData(chains(player)));
  },

  settle(player) {
    if (measure(player)) player.tell('s2c_main_quest_data_notify', questData(chains(player)));
  },

  requests: {
    c2s_get_main_quest_reward_request(player, { main_quest_id = 0 }) {
      const { quests } = player.tables.main_quest;
      const chain = chains(player);
      const quest = quests.get(main_quest_id);
      if (!quest || main_quest_id !== chain.id) refuse(MSG_ERROR_CODE.eEC_Quest_ConfigNotFound);
      measure(player);
      if (chain.status !== TaskStatus.FinishNotRewarded) refuse(MSG_ERROR_CODE.eEC_Quest_NotComplete);
      player.give(quest.rewards);
      const next = openQuest(player.tables, quest.rearID);
      if (next) Object.assign(chain, { id: next.id, before: doneFor(player, next) });
      else chain.status = TaskStatus.Rewarded;
      measure(player);
      player.tellAfterAnswer('s2c_main_quest_data_notify', questData(chain));
      return { main_quest_id };
    },
  },
};
