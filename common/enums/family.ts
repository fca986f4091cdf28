export const FamilyMemberType = { Chief: 0, Assistant: 1, Normal: 2 } as const;
export type FamilyMemberType = (typeof FamilyMemberType)[keyof typeof FamilyMemberType];

export const familyMemberNames: Readonly<Record<FamilyMemberType, string>> = { 0: '族长', 1: '副族长', 2: '普通成员' };

/** The two stocks of the family shop: goods that stay, and goods that change. */
export const FamilyShopType = { Static: 0, Random: 1 } as const;

export const FamilyDungeonRankType = { Member: 1, Player: 2, Family: 3 } as const;

/** The three sizes of a donation. */
export const donateTitles: Readonly<Record<number, string>> = { 1: '初级贡献', 2: '中级贡献', 3: '高级贡献' };
