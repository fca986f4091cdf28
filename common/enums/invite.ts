/** The ids in the share table: the occasions on which a player is offered to share. */
export const ShareEventID = { Achievement: 1, AttackFriend: 2, RescureHero: 3, DrawHero: 4, DailyTask: 5 } as const;
