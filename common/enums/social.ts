// Friends, rankings, chat and mail, as messages and tables number them.

/** Bits: a player may be both. */
export const FriendType = { Game: 1, Platform: 2 } as const;

export const RankingType = {
  Money: 0,
  Hero: 1,
  battleValue: 2,
  race: 3,
  dream: 4,
  planet: 5,
  dungeon: 6,
  Villain: 999,
} as const;

export const ChatChannelID = {
  WORLD: 0,
  FALIMY: 1,
  /** Lines that the client adds by itself. */
  SYSTEM: 999,
} as const;

export const MessageType = { MESSAGE: 1, MAIL: 2, NOTIFY: 3, PUSH: 4 } as const;

export const MailType = { SYSTEM: 0, PLAYER: 1 } as const;

/** The events of the news table that code names. */
export const MessageEventID = {
  WELCOME: 1000,
  ATTACK_SUCCESS: 1001,
  ATTACK_FAIL: 1002,
  EXTORT_SUCCESS: 1003,
  EXTORT_FAIL: 1004,
  STEAL: 1005,
  PK: 1006,
  WORK: 1007,
  BE_ATTACK: 2001,
  BE_EXTORT: 2002,
  BE_STEAL: 2003,
  BE_PK: 2004,
  SYSTEM: 3001,
  COMPENSATION: 3002,
  ACTIVITY: 3003,
  VIP: 3004,
  FORTUNE: 4001,
  /** A hero is won. */
  SVAE: 5001,
} as const;

/** What hangs about a home for visitors to collect. */
export const VisitRewardType = { Balloon: 1, BigBalloon: 2, MailNPC: 3 } as const;

/** The occasions of the share table. */
export const ShareEventID = { Achievement: 1, AttackFriend: 2, RescureHero: 3, DrawHero: 4, DailyTask: 5 } as const;
