// One id space names everything a player can own, spend or meet: the range an id falls into tells its kind.

export const SystemIDType = {
  ATTRIBUTE: 'ATTRIBUTE',
  EQUIPMENT: 'EQUIPMENT',
  MATERIAL: 'MATERIAL',
  TALISMAN_PIECE: 'TALISMAN_PIECE',
  PET_PIECE: 'PET_PIECE',
  PROP: 'PROP',
  TALISMAN: 'TALISMAN',
  PET: 'PET',
  MONSTER: 'MONSTER',
  HERO: 'HERO',
  HERO_PIECE: 'HERO_PIECE',
} as const;
export type SystemIDType = keyof typeof SystemIDType;

/** Lowest and highest id of each kind, both included. */
const SystemIDRange: Readonly<Record<SystemIDType, readonly [lowest: number, highest: number]>> = {
  ATTRIBUTE: [1, 100000],
  EQUIPMENT: [500000, 599999],
  MATERIAL: [610000, 619999],
  TALISMAN_PIECE: [620000, 629999],
  PET_PIECE: [630000, 639999],
  HERO_PIECE: [640000, 649999],
  PROP: [600000, 609999],
  TALISMAN: [700000, 709999],
  PET: [710000, 719999],
  MONSTER: [800000, 899999],
  HERO: [900000, 999999],
};

/** The ids that code calls by name. */
export const SystemID = {
  LEVEL: 1,
  GOLD: 2,
  MONEY: 3,
  VITALITY: 4,
  EXP: 5,
  FamilyContribution: 6,
  FOOD: 600030,
  SOUL: 600040,
  HORN: 600050,
  VIP: 600060,
  EQUIP_PIECE: 600015,
  HERO_SOUL: 600016,
  MAGIC_EQUIP_ESSENCE: 601050,
  PET_ESSENCE: 601051,
} as const;
export type SystemID = (typeof SystemID)[keyof typeof SystemID];

/** The fields of `PlayerState.user` that attribute ids stand for. Family contribution is `PlayerState.activeDegree`. */
export const SystemID2PlayerAttribute = {
  1: 'lv',
  2: 'gold',
  3: 'money',
  4: 'vitality',
  5: 'exp',
} as const;
export type PlayerAttributeID = keyof typeof SystemID2PlayerAttribute;

export function isPlayerAttribute(id: number): id is PlayerAttributeID {
  return id in SystemID2PlayerAttribute;
}

const ranges = Object.entries(SystemIDRange) as [SystemIDType, readonly [number, number]][];

export function getSystemType(id: number): SystemIDType | undefined {
  return ranges.find(([, [lowest, highest]]) => lowest <= id && id <= highest)?.[0];
}
