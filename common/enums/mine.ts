/** The areas of the mine map. A player may hold one mine in each. */
export const MineType = { NORMAL: 1, DIAMOND: 2 } as const;

/** The events of the news table that tell of mines: two mails, and two notices. */
export const MineEventID = { LOST_MAIL: 2018, REWARD_MAIL: 3016, GRABBED: 5002, OCCUPIED: 5003 } as const;
