export const ChatChannelID = {
  WORLD: 0,
  FALIMY: 1,
  /** Chat lines that the client adds by itself. */
  SYSTEM: 999,
} as const;

/** Who speaks a line: nobody, another player, or the one who is signed in. */
export const ChatInfoType = { SYSTEM: 0, PLAYER: 1, SELF: 2 } as const;
export type ChatInfoType = (typeof ChatInfoType)[keyof typeof ChatInfoType];
