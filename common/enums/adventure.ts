/** The kinds of adventure event, as numbered in the adventure table and the server's replies. */
export const EVENT_ID = {
  ATTACK_FRIEND: 11,
  GUESS_RICH: 12,
  TREASURE_BOX: 21,
  TREASURY: 22,
  FORTUNE_CAT: 23,
  DRUM_STICK: 31,
  BEAUTY_SHOWER: 32,
  /** A duel with another player. */
  PK: 41,
  BATTLE: 42,
  /** The lamp's sealed boss. */
  BOSS: 43,
  DROP_ITEM: 51,
} as const;
