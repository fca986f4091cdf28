// Shorthands for the tables of gifts, tasks and quests.
export type Amount = [id: number, amount: number];
export const list = (...amounts: Amount[]) => amounts.map(([id, amount]) => ({ id, amount }));
export const pictured = (...amounts: Amount[]) => amounts.map(([id, amount]) => ({ icon: id, id, amount }));

export const ADVENTURE_CARD = 601010;
export const CLOWN_CARD = 601002;
export const PARK_CARD = 601004;
export const BLUE_GEAR_BOX = 601042;
export const PURPLE_GEAR_BOX = 601043;
export const ORANGE_GEAR_BOX = 601044;
export const TALISMAN_PILL = 610013;
export const PET_PILL = 610015;
export const BREAK_PILL = 610017;

/** The 12th checkpoint, in chapters of 10, is "2-2". */
export const checkpointLabel = (checkpoint: number, size: number) =>
  `${Math.ceil(checkpoint / size)}-${((checkpoint - 1) % size) + 1}`;
