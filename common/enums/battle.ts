// The enumerations of battle records and the skill table.

/** The kind of a fight, as the feature that asks for it knows it. The record's own type number is not used. */
export const BattleType = {
  ADVENTURE: 'ADVENTURE',
  LAMP: 'LAMP',
  /** A duel with another player. */
  PK: 'PK',
  /** A dungeon checkpoint. */
  COPY: 'COPY',
  /** A dungeon sweep: a result without a record. */
  DUNGEON: 'DUNGEON',
  ARENA: 'ARENA',
  /** One fight of a dream-land or planet quick run. */
  DREAM: 'DREAM',
  PLANET: 'PLANET',
  FamilyDungeon: 'FamilyDungeon',
  FamilyDungeonQuick: 'FamilyDungeonQuick',
  GrabbingMIne: 'GrabbingMIne',
} as const;
export type BattleType = keyof typeof BattleType;

export type BattleState = 'INITIALIZE' | 'RUNNING' | 'STOPED';

/** Every step of a replay passes through these segments in order. */
export const BattleHeroRoundSegment = { Begin: 0, SkillName: 1, Jump: 2, CAST: 3, End: 4 } as const;
export type BattleHeroRoundSegment = (typeof BattleHeroRoundSegment)[keyof typeof BattleHeroRoundSegment];

/** The points on a fighter at which effects are drawn. */
export const BattleFieldHeroEffectPos = {
  CENTER: 0,
  TOP: 1,
  TOP_LEFT: 2,
  TOP_RIGHT: 3,
  LEFT: 4,
  RIGHT: 5,
  BOTTOM_LEFT: 6,
  BOTTOM_RIGHT: 7,
  BOTTOM: 8,
  ABOVE_NAME: 9,
  DAMAGE_CENTER: 10,
} as const;

/** The class of a hero or monster. */
export const OccupationType = { WARRIOR: 1, SHOOTER: 2, WIZARD: 3 } as const;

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
