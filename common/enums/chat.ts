export const ChatChannelID = {
  WORLD: 0,
  FALIMY: 1,
  /** Chat lines that the client adds by itself. */
  SYSTEM: 999,
} as const;
