/** The kinds of recycle. A resolve turns things into materials; a rebirth undoes the growth of one thing. */
export const RecycleType = {
  EquipResolve: 0,
  HeroReborn: 1,
  MagicEquipResolve: 2,
  MagicEquipReborn: 3,
  HeroPieceResolve: 4,
  PetResolve: 5,
  PetReborn: 6,
} as const;
export type RecycleType = (typeof RecycleType)[keyof typeof RecycleType];
