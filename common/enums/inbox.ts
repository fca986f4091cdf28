export const MessageType = { MESSAGE: 1, MAIL: 2, NOTIFY: 3, PUSH: 4 } as const;

/** What the push dialog offers: a confirm button with a share box, or yes and no. */
export const PushMessageType = { SHARE: 'SHARE', CALLBACK: 'CALLBACK' } as const;
export type PushMessageType = keyof typeof PushMessageType;

export const MailType = { SYSTEM: 0, PLAYER: 1 } as const;

/** The ids in the news table that code refers to. */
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
  // What the target of a duel is told.
  DUEL_WON: 2005,
  DUEL_LOST: 2006,
  // What the raided player, or a worker who changes hands, is told.
  RAID_REPELLED: 2007,
  WORKER_ESCAPED: 2008,
  BE_CAUGHT: 2009,
  WORKER_TAKEN: 2010,
  NEW_MASTER: 2011,
  BE_PLUNDERED: 2012,
  RAID_MISSED: 2019,
  // What the winner of a raid is told.
  RAID_FREED_SELF: 2013,
  RAID_CAUGHT_TARGET: 2014,
  RAID_CAUGHT_WORKER: 2015,
  RAID_CAUGHT_NOBODY: 2016,
  SYSTEM: 3001,
  COMPENSATION: 3002,
  ACTIVITY: 3003,
  VIP: 3004,
  // The rewards that were left unclaimed in a rebate.
  CONTINUITY_RECHARGE_LEFTOVERS: 3006,
  ADD_RECHARGE_LEFTOVERS: 3007,
  ADD_CONSUME_LEFTOVERS: 3008,
  VITALITY_LEFTOVERS: 3009,
  DAILY_CONSUME_LEFTOVERS: 3010,
  POWER_CONTEST: 3012,
  WORLD_BOSS_PLACE: 3014,
  WORLD_BOSS_LAST_HIT: 3015,
  FORTUNE: 4001,
  RARE_EQUIP: 4002,
  RARE_TALISMAN: 4003,
  RARE_PET: 4004,
  /** The player has won a hero. */
  SVAE: 5001,
  /** An operator's announcement. */
  GM_NOTICE: 6001,
  FAMILY_DUNGEON: 7013,
} as const;
