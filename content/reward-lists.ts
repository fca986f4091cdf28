// Shorthands for the tables of gifts, tasks and quests.
export type Amount = [id: number, amount: number];
export const list = (...amounts: Amount[]) => amounts.map(([id, amount]) => ({ id, amount }));
export const pictured = (...amounts: Amount[]) => amounts.map(([id, amount]) => ({ icon: id, id, amount }));

/** The `effect` of a reward whose icon shines. */
export const SHINES = 1;

/** The 12th checkpoint, in chapters of 10, is "2-2". */
export const checkpointLabel = (checkpoint: number, size: number) =>
  `${Math.ceil(checkpoint / size)}-${((checkpoint - 1) % size) + 1}`;
