export const FamilyMemberType = { Chief: 0, Assistant: 1, Normal: 2 } as const;
export type FamilyMemberType = (typeof FamilyMemberType)[keyof typeof FamilyMemberType];

export const familyMemberNames: Readonly<Record<FamilyMemberType, string>> = { 0: '族长', 1: '副族长', 2: '普通成员' };

/** The two stocks of the family shop: goods that stay, and goods that change. */
export const FamilyShopType = { Static: 0, Random: 1 } as const;
export type FamilyShopType = (typeof FamilyShopType)[keyof typeof FamilyShopType];

export const FamilyDungeonRankType = { Member: 1, Player: 2, Family: 3 } as const;
export type FamilyDungeonRankType = (typeof FamilyDungeonRankType)[keyof typeof FamilyDungeonRankType];

export const FamilyDungeonType = { Normal: 0 } as const;

/** A round of the family dungeon lasts from one reset to the next. Messages name it in `reward_type`. */
export const FamilyDungeonRound = { Current: 0, Last: 1 } as const;

/** In a preview the guards of a chapter cannot be tapped. */
export const FamilyChapterViewType = { Normal: 'Normal', Preview: 'Preview' } as const;
export type FamilyChapterViewType = (typeof FamilyChapterViewType)[keyof typeof FamilyChapterViewType];

/** The three sizes of a donation. */
export const donateTitles: Readonly<Record<number, string>> = { 1: '初级贡献', 2: '中级贡献', 3: '高级贡献' };

/** Why a player's membership has ended. */
export const FamilyKickType = { Dissolved: 0, Expelled: 1, Left: 2 } as const;
export type FamilyKickType = (typeof FamilyKickType)[keyof typeof FamilyKickType];

export const FamilyApplyAnswer = { Accept: 0, Reject: 1 } as const;

/** The family's events in the news table. */
export const FamilyEventID = {
  Joined: 7001,
  Expelled: 7002,
  Appointed: 7003,
  Left: 7004,
  NoticeChanged: 7005,
  DissolvedMessage: 7007,
  ExpelledMessage: 7008,
  CriticalDonation: 7009,
  Donation: 7010,
  DailyTask: 7011,
} as const;
