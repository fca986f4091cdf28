// Tasks, quests and rewards, as messages and tables number them.

/** The status of a daily task, main quest, seven-day target, achievement or progress reward. */
export const TaskStatus = { Running: 0, FinishNotRewarded: 1, Rewarded: 2 } as const;
export type TaskStatus = (typeof TaskStatus)[keyof typeof TaskStatus];

/** The status of a tier in a reward list. Lists sort the highest value first. */
export const RewardStatus = { ALREADY_RECEIVED: 0, MISS: 1, RECEIVE: 2 } as const;
export type RewardStatus = (typeof RewardStatus)[keyof typeof RewardStatus];

export function claimState(isReached: boolean, isClaimed: boolean): RewardStatus {
  if (isClaimed) return RewardStatus.ALREADY_RECEIVED;
  return isReached ? RewardStatus.RECEIVE : RewardStatus.MISS;
}

/** The status of a level gift that has been claimed. Any other status means that it has not. */
export const LEVEL_GIFT_CLAIMED = 1;

/** The player actions that daily tasks count. */
export const TaskType = {
  Adventure: 101,
  Work: 102,
  Shop: 103,
  Invite: 104,
  Share: 105,
  HeroLevelUp: 106,
  Recharge: 107,
  Chat: 108,
  Arena: 109,
  Dungeon: 110,
  EquipDungeon: 111,
  /** A balloon collected in a friend's home. */
  HelpBalloon: 112,
  SendVitality: 113,
  Fortune: 114,
  SoulDungeon: 115,
  BuyVitality: 116,
  WorldBoss: 117,
  DreamLand: 118,
  PlanetAdventure: 119,
  FamilyDonate: 120,
  FamilyDungeon: 121,
  GrabMine: 122,
} as const;
export type TaskType = (typeof TaskType)[keyof typeof TaskType];

/** What a main quest asks for. */
export const MainTaskType = {
  Adventure: 1,
  HeroLevelUp: 2,
  HeroStarUp: 3,
  RescueHero: 4,
  StrengthenEquipTotal: 5,
  Fortune: 6,
  /** The goal of a dungeon quest is written as two numbers: the dungeon's kind and the checkpoint. */
  Dungeon: 7,
  SendVitality: 8,
  Chat: 9,
  Work: 10,
  Shop: 11,
  Arena: 12,
  StrengthenEquip: 13,
  EquipQuality: 14,
  BattleValue: 15,
  Favorite: 23,
  PlayerLevel: 24,
} as const;

/** What a seven-day target asks for. */
export const ServerOpenQuestType = {
  Adventure: 1,
  HeroLevel: 2,
  HeroStar: 3,
  HeroRescure: 4,
  TotalEquipLevel: 5,
  Fortune: 6,
  Copy: 7,
  SendVitality: 8,
  Chat: 9,
  WorkTimes: 10,
  Shop: 11,
  ArenaRanking: 12,
  EquipLevel: 13,
  EquipNum: 14,
  BattleValue: 15,
  BattleValueRanking: 16,
  EliteCopy: 17,
  TotalRecharge: 18,
  ArenaTimes: 19,
  LoginServer: 20,
  /** Not a target to reach, but a half-price offer that is listed among the targets. */
  HalfBuy: 21,
  TotalWorkReward: 22,
} as const;
