/** The main scenes, of which one is open at a time. The main screen picks its bars and currencies by the scene. */
export const PrimarySystemView = {
  AdventureView: 1,
  HomeView: 2,
  DungeonView: 3,
  WorkView: 4,
  /** Another player's home. */
  VisitView: 5,
  FamilyView: 6,
} as const;
export type PrimarySystemView = (typeof PrimarySystemView)[keyof typeof PrimarySystemView];
