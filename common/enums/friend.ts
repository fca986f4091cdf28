/** Bit flags: a player may be both kinds of friend. */
export const FriendType = { Game: 1, Platform: 2 } as const;

/** The tabs of the friend screen. */
export const FriendListType = { SendGift: 0, Villian: 1, Recommend: 2 } as const;
export type FriendListType = (typeof FriendListType)[keyof typeof FriendListType];
