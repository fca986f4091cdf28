// Random fights by the thousand, to measure the pace and the win rates that the skills' numbers give.
import { usablePositions } from '../../../common/rules/formation.ts';
import { newPlayer } from '../../../common/rules/player.ts';
import { powerOf, roleTemplate } from '../../../common/rules/statistics.ts';
import type { Tables } from '../../../common/tables.ts';
import { Dice } from '../../core/dice.ts';
import { heroCombatants, monsterSide } from './sides.ts';
import { MAX_ROUNDS, simulate } from './simulation/simulate.ts';
import type { Outcome, Side } from './simulation/types.ts';

const EVEN_POWER = 50_000;
const HERO_LV = 20;
const TEAM_SIZE = 5;

export class Balance {
  /** One hero for each cat: its ranks share their skills. */
  readonly cats: readonly number[];
  readonly #tables: Tables;
  readonly #dice: Dice;

  constructor(tables: Tables, seed: number) {
    this.#tables = tables;
    this.#dice = new Dice(seed);
    this.cats = [...tables.hero.information.values()].filter(({ quality }) => quality === 1).map(({ id }) => id);
  }

  /** The cats (five at random when none are given) on random positions, with `strength` times the even power. */
  heroes(star: number, strength = 1, cats = this.#dice.several(this.cats, TEAM_SIZE)): Side {
    const tables = this.#tables;
    const heroes = new Map(cats.map(id => [id, { id, lv: HERO_LV, star, breakStep: 0, talismanID: 0, petID: 0 }]));
    const lineup = new Map(this.#sites().map((site, index) => [site, cats[index]!]));
    const team = heroCombatants(tables, { ...newPlayer(), heroes }, lineup);
    const power = team.reduce((sum, hero) => sum + powerOf(tables, roleTemplate(tables, hero.id)!.occupation, hero), 0);
    const scale = (EVEN_POWER * strength) / power;
    return {
      commander: {},
      combatants: team.map(hero => ({ ...hero, hp: hero.hp * scale, atk: hero.atk * scale, def: hero.def * scale })),
    };
  }

  /** Four common monsters and a boss, with the even power. */
  monsters(): Side {
    const all = [...this.#tables.monster.information.values()];
    const combat = EVEN_POWER / TEAM_SIZE;
    const rows = this.#sites().map((site, index) => {
      const { id } = this.#dice.pick(all.filter(({ isBoss }) => isBoss === (index === 0 ? 1 : 0)));
      return { id, site, star: 1, combat };
    });
    return monsterSide(this.#tables, rows);
  }

  /** The share of `count` fights that the attacker wins. */
  winRate(count: number, sides: () => readonly [Side, Side]): number {
    return this.#play(count, sides).filter(({ isWin }) => isWin).length / count;
  }

  twinWinRate(count: number, star: number): number {
    return this.winRate(count, () => {
      const side = this.heroes(star);
      return [side, side];
    });
  }

  /** How often heroes win who have `strength` times the power of their foes. */
  strengthWinRate(count: number, star: number, strength: number, foe: 'heroes' | 'monsters'): number {
    return this.winRate(count, () => [
      this.heroes(star, strength),
      foe === 'heroes' ? this.heroes(star) : this.monsters(),
    ]);
  }

  /** How often the side wins that alone has the cat, in even fights. */
  catWinRate(count: number, star: number, cat: number): number {
    const others = this.cats.filter(id => id !== cat);
    return this.winRate(count, () => [
      this.heroes(star, 1, [cat, ...this.#dice.several(others, TEAM_SIZE - 1)]),
      this.heroes(star, 1, this.#dice.several(others, TEAM_SIZE)),
    ]);
  }

  /** The shares of even fights that last 5 to 9 rounds, and that reach the limit. */
  pace(count: number, star: number): { usual: number; atLimit: number; meanRounds: number } {
    const rounds = this.#play(count, () => [this.heroes(star), this.heroes(star)]).map(outcome => outcome.rounds);
    return {
      usual: rounds.filter(length => length >= 5 && length <= 9).length / count,
      atLimit: rounds.filter(length => length === MAX_ROUNDS).length / count,
      meanRounds: rounds.reduce((sum, length) => sum + length, 0) / count,
    };
  }

  #sites(): number[] {
    return this.#dice.several(usablePositions(this.#tables), TEAM_SIZE);
  }

  #play(count: number, sides: () => readonly [Side, Side]): Outcome[] {
    return Array.from({ length: count }, () => simulate(this.#tables, ...sides(), this.#dice).outcome);
  }
}
