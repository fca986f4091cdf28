// Seven main quests moved back in the chain. This finds the place of players who were stored before that.

const FIRST_QUEST = 200001;
const CHAIN_LENGTH = 154;

/** The moved quests: their ids in the former chain, and those that they have now. The others kept their order. */
const MOVED = new Map([
  [200014, 200054],
  [200031, 200051],
  [200039, 200058],
  [200044, 200057],
  [200057, 200063],
  [200058, 200064],
  [200065, 200067],
]);

/** Where a player goes on who had come to a quest of the former chain, and which later quests are rewarded already. */
export function placeInChain(formerId: number) {
  const ids = Array.from({ length: CHAIN_LENGTH }, (_, index) => FIRST_QUEST + index);
  const unmoved = ids.filter(id => ![...MOVED.values()].includes(id));
  const rewarded = ids.filter(id => id < formerId).map(id => MOVED.get(id) ?? unmoved.shift()!);
  const id = ids.find(id => !rewarded.includes(id))!;
  return { id, rewardedAhead: rewarded.filter(each => each > id) };
}
