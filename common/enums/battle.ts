// The enumerations of battle records and the skill table.

/** Where the caster moves before it casts. */
export const skillJumpType = { side: 0, middle: 1, otherSide: 2, row: 3 } as const;

/** Where an effect plays: at each target, from the caster to each target, or once in the middle of a row or a side. */
export const startingType = { other: 0, self: 1, row: 2, otherSide: 3, thisSide: 4 } as const;

/** The kind of cast. One made out of turn shows a word above the caster. */
export const castType = { Normal: 0, Pursue: 11, Continuity: 12, Respond: 13 } as const;

export const HitType = { NORMAL: 0, CRITICAL: 1, DODGE: 2, IMMUNE: 3 } as const;

/** The kinds of dungeon. */
export const DungeonType = {
  /** No dungeon contains the requested checkpoint. */
  UNKNOWN: -1,
  NORMAL: 1,
  ELITE: 2,
  EQUIP: 3,
  SOUL: 4,
  /** The dream land dungeon. */
  DRAEM: 5,
  PLANET: 6,
  Mine: 7,
} as const;
export type DungeonType = (typeof DungeonType)[keyof typeof DungeonType];
