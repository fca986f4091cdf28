// What goes into a fight and what comes out of it.
import type { battle_camp_info, s2c_battle_notify } from '../../../../common/messages.ts';
import type { Statistics } from '../../../../common/rules/player.ts';

/** A hero or a monster as it enters a fight. `hp` is its full hit points. */
export interface Combatant extends Statistics {
  /** The hero's or monster's template. */
  readonly id: number;
  readonly lv: number;
  readonly star: number;
  /** Position 1 to 6 within its own side; 1 to 3 are the front line. */
  readonly site: number;
  /** Its active and passive skills, without the normal attack. */
  readonly skillIDs: readonly number[];
  /** Full when left out. With 0 it takes no part. */
  readonly startHp?: number;
  /** That of its position when left out. */
  readonly startAnger?: number;
}

export interface Side {
  /** Whose side it is, for the header of the battle screen. */
  readonly commander: Omit<battle_camp_info, 'hero_info'>;
  readonly combatants: readonly Combatant[];
}

/** A combatant after the fight; `hp` is 0 for the dead. */
export interface CombatantOutcome {
  readonly id: number;
  readonly site: number;
  readonly hp: number;
  readonly maxHp: number;
  readonly anger: number;
}

export interface SideOutcome {
  readonly combatants: readonly CombatantOutcome[];
  /** The side's hit points at the start less those at the end, at least 0. */
  readonly hpLost: number;
}

export interface Outcome {
  /** Whether the attacker won. */
  readonly isWin: boolean;
  /** 1 to 3 for a win, 0 for a defeat. */
  readonly stars: number;
  readonly rounds: number;
  readonly attacker: SideOutcome;
  readonly defender: SideOutcome;
}

export type BattleRecord = Omit<s2c_battle_notify, 'drop_info'>;
