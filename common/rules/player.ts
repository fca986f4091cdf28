// The player state that the rules read. The client's models, the server's records and simulated players all provide it.

export interface HeroState {
  /** The template id, which is enough because a player owns each hero only once. */
  readonly id: number;
  readonly lv: number;
  readonly star: number;
  /** Serial id of the worn talisman, 0 for none. */
  readonly talismanID: number;
  /** Serial id of the worn pet, 0 for none. */
  readonly petID: number;
  readonly breakStep: number;
}

export interface EquipState {
  /** The serial id of this piece. */
  readonly id: number;
  readonly tplId: number;
  readonly lv: number;
  /** The hero that wears it, 0 for none. */
  readonly hero: number;
}

/** A talisman or a pet. */
export interface TreasureState extends EquipState {
  readonly step: number;
}

export const BattleArrayType = { Default: 0, WorldBoss: 1, DreamLand: 2 } as const;
export type BattleArrayType = (typeof BattleArrayType)[keyof typeof BattleArrayType];

/** Hero ids by position 1 to 6, or by assistant site 1 to 10. */
export type Lineup = ReadonlyMap<number, number>;

export interface PlayerState {
  readonly user: {
    readonly lv: number;
    readonly exp: number;
    readonly gold: number;
    readonly money: number;
    readonly vitality: number;
  };
  /** The player's contribution to its family. */
  readonly activeDegree: number;
  /** Props, materials and pieces by id. */
  readonly items: ReadonlyMap<number, number>;
  readonly heroes: ReadonlyMap<number, HeroState>;
  readonly equips: ReadonlyMap<number, EquipState>;
  readonly talismans: ReadonlyMap<number, TreasureState>;
  readonly pets: ReadonlyMap<number, TreasureState>;
  /** The formations by `BattleArrayType`, in the order in which they were first stored. */
  readonly formations: ReadonlyMap<number, Lineup>;
  /** The assistants of the default formation. */
  readonly assistants: Lineup;
  /** The highest resonance level that the player has paid for. */
  readonly resonateLv: number;
  /** The statistics that reached achievements, claimed or not, add to the hero on each formation position. */
  readonly positionBonuses: ReadonlyMap<number, Statistics>;
}

export interface Statistics {
  readonly hp: number;
  readonly atk: number;
  readonly def: number;
}

const nobody: Lineup = new Map();

export function lineup(player: PlayerState, type: number = BattleArrayType.Default): Lineup {
  return player.formations.get(type) ?? nobody;
}

/** A player who owns nothing yet: a start for new accounts, previews and tests. */
export function newPlayer(): PlayerState {
  return {
    user: { lv: 1, exp: 0, gold: 0, money: 0, vitality: 0 },
    activeDegree: 0,
    items: new Map(),
    heroes: new Map(),
    equips: new Map(),
    talismans: new Map(),
    pets: new Map(),
    formations: new Map(),
    assistants: new Map(),
    resonateLv: 0,
    positionBonuses: new Map(),
  };
}
