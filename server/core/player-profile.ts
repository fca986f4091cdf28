// What the development control `createPlayer` is asked for. Features fill the player in through their `prepare` hook.

/** A feature that can fast-forward its own state (cleared chapters, say) adds an optional field here. */
export interface PlayerProfile {
  /** The player's level, and that of the heroes in the formation. */
  lv: number;
  /** How many heroes are owned, of all qualities and careers. The best of them fill the default formation. */
  heroes: number;
  /** The formation wears equipment, talismans and pets, and more of each lies in the bag. */
  gear: boolean;
  /** Millions of gold and food, many diamonds, and hundreds of every material. */
  riches: boolean;
  /** A chief has just founded a family; a member has joined the most active simulated one. */
  family?: 'chief' | 'member';
  vip?: number;
  /** By kind of dungeon, how many of its checkpoints have three stars: `{ [DungeonType.NORMAL]: 12 }`. */
  checkpointsWon?: Record<number, number>;
}

export const DEFAULT_PROFILE: PlayerProfile = { lv: 60, heroes: 12, gear: true, riches: true };
