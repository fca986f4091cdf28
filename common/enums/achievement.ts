/** The `type` of an achievement: the page on which it is shown. */
export const AchievementKind = { Hero: 1, Adventure: 2, Friend: 3, Equip: 4, DreamLand: 5, Planet: 6 } as const;

/** The `achieveType` of an achievement: what its series measures. */
export const AchieveType = {
  HeroR: 201,
  HeroSR: 202,
  HeroSSR: 203,
  Adventure: 204,
  PlatformFriend: 205,
  EquipBlue: 206,
  EquipPurple: 207,
  EquipOrange: 208,
  EquipRed: 209,
  DreamLand: 210,
  Planet: 211,
} as const;
