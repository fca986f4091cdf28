/** The kinds of reward that visitors can collect in a home. */
export const VisitRewardType = { Balloon: 1, BigBalloon: 2, MailNPC: 3 } as const;
