// The ids of items that several tables give or take. common/ids.ts has those that the game's code knows as well.
export const CLOWN_VOUCHER = 601001;
export const CLOWN_CARD = 601002;
export const PARK_CARD = 601004;
export const ADVENTURE_CARD = 601010;
export const DRIED_FISH = 601031;
export const TIN_OF_FISH = 601035;
export const BLUE_GEAR_BOX = 601042;
export const PURPLE_GEAR_BOX = 601043;
export const ORANGE_GEAR_BOX = 601044;
export const RUSTY_NAIL = 610002;
export const TALISMAN_PILL = 610013;
export const TALISMAN_STONE = 610014;
export const PET_PILL = 610015;
export const PET_STONE = 610016;
export const BREAK_PILL = 610017;
