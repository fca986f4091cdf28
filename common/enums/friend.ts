/** Bit flags: a player may be both kinds of friend. */
export const FriendType = { Game: 1, Platform: 2 } as const;
