// The chain of main quests.
import { MainTaskType } from '../common/enums/welfare.ts';
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { mainQuestTable } from '../common/tables/welfare.ts';
import { rising } from './curve.ts';
import { type Amount, checkpointLabel, list } from './reward-lists.ts';

const { GOLD, VITALITY, FOOD } = SystemID;

// ---------- along the road

interface Quest {
  /** The player's level at about which it comes up: the chain is sorted by it. */
  at: number;
  questType: number;
  number1: number[];
  name: string;
}

const NORMAL = 1;
const ELITE = 2;

/** The level at which a checkpoint of the campaign is usually reached. `npm run bench -- month` measures it. */
const campaignLevel = rising(
  [
    [1, 1],
    [10, 7],
    [20, 13],
    [50, 30],
    [100, 54],
    [120, 65],
    [130, 73],
    [150, 92],
  ],
  value => value,
);

/** By chapter, the level at which its elite boss usually falls. Late ones are as strong as the next chapter's end. */
const eliteBossLevel = rising(
  [
    [1, 10.5],
    [2, 29.5],
    [5, 41.5],
    [9, 57.5],
    [11, 68.5],
    [12, 74.5],
    [15, 99.5],
  ],
  value => value,
);

const campaign = [2, 4, 6, 8, 10, 12, 14, 16, 18, 20, 23, 28, 33, 38]
  .concat(Array.from({ length: 26 }, (_, index) => 25 + index * 5))
  .map((checkpoint): Quest => {
    const name = `通关${checkpointLabel(checkpoint, 10)}普通副本`;
    return {
      at: campaignLevel[checkpoint - 1]!,
      questType: MainTaskType.Dungeon,
      number1: [NORMAL, checkpoint],
      name,
    };
  });

const hardCampaign = [1, ...Array.from({ length: 15 }, (_, index) => 5 * (index + 1))].map((checkpoint): Quest => {
  const chapter = Math.ceil(checkpoint / 5);
  return {
    at: checkpoint === 1 ? campaignLevel[9]! + 0.5 : eliteBossLevel[chapter - 1]!,
    questType: MainTaskType.Dungeon,
    number1: [ELITE, checkpoint],
    name: `通关${checkpointLabel(checkpoint, 5)}精英副本`,
  };
});

/** Levels that come up too soon after another quest to be one of their own. Later levels take a day or more each. */
const QUIET_LEVELS = [7, 11, 13, 17, 19, 23, 27, 29, 31, 33, 35, 37, 39, 41, 43, 47];
const playerLevels = Array.from({ length: 97 }, (_, index) => index + 4)
  .filter(lv => !QUIET_LEVELS.includes(lv))
  .map(
    (lv): Quest => ({ at: lv + 0.2, questType: MainTaskType.PlayerLevel, number1: [lv], name: `玩家等级达到${lv}级` }),
  );

const LAST = 1000;
const others: Quest[] = [
  // After the first elite checkpoint: the tutorial claims a quest there, so all before it must finish by themselves.
  { at: 7.6, questType: MainTaskType.SendVitality, number1: [1], name: '赠送好友体力1次' },
  { at: 7.7, questType: MainTaskType.Work, number1: [1], name: '领取1次甜点屋收益' },
  { at: 12.5, questType: MainTaskType.HeroLevelUp, number1: [2, 12], name: '2只英雄达到12级' },
  { at: 14.5, questType: MainTaskType.BattleValue, number1: [8000], name: '战斗力达到8000' },
  { at: 16.5, questType: MainTaskType.Arena, number1: [3600], name: '竞技场排名3600以内' },
  { at: 18.5, questType: MainTaskType.HeroStarUp, number1: [1, 2], name: '1只英雄升到2星' },
  { at: 21.5, questType: MainTaskType.HeroLevelUp, number1: [4, 20], name: '4只英雄达到20级' },
  { at: 22.5, questType: MainTaskType.Work, number1: [1], name: '再领取1次甜点屋收益' },
  { at: 24.5, questType: MainTaskType.Arena, number1: [2500], name: '竞技场排名2500以内' },
  { at: 25.5, questType: MainTaskType.SendVitality, number1: [1], name: '再赠送好友体力1次' },
  { at: 27.5, questType: MainTaskType.BattleValue, number1: [30000], name: '战斗力达到30000' },
  { at: 31.5, questType: MainTaskType.RescueHero, number1: [3], name: '冒险第3关解救喵喵' },
  { at: 33.5, questType: MainTaskType.RescueHero, number1: [4], name: '冒险第4关解救喵喵' },
  { at: 36.5, questType: MainTaskType.RescueHero, number1: [5], name: '冒险第5关解救喵喵' },
  { at: 39.5, questType: MainTaskType.RescueHero, number1: [6], name: '冒险第6关解救喵喵' },
  { at: 64.5, questType: MainTaskType.BattleValue, number1: [150000], name: '战斗力达到150000' },
  { at: LAST, questType: MainTaskType.BattleValue, number1: [9999999], name: '战斗力达到9999999' },
];

/** A quest's id is its place, and is stored with the players: a change of the order needs an upgrade of their records. */
const chain = [...campaign, ...hardCampaign, ...playerLevels, ...others].sort((a, b) => a.at - b.at);
const FIRST_QUEST = 200001;
const questGold = rising([
  [1, 5000],
  [chain.length, 185000],
]);

const questFood = rising([
  [1, 1500],
  [chain.length, 10000],
]);

/** The first quests also give vitality, for a long first sitting. */
const VITALITY_QUESTS = 12;

export const mainQuest: DraftOf<typeof mainQuestTable> = {
  quests: chain.map(({ questType, number1, name }, index) => {
    const id = FIRST_QUEST + index;
    const vitality: Amount[] = index < VITALITY_QUESTS ? [[VITALITY, index < 10 ? 30 : 20]] : [];
    return {
      id,
      beforeID: index === 0 ? 0 : id - 1,
      rearID: index === chain.length - 1 ? 0 : id + 1,
      name,
      questType,
      number1,
      rewards: list([GOLD, questGold[index]!], [FOOD, questFood[index]!], ...vitality),
    };
  }),
};
