import type { HeroState, Statistics } from '../../common/rules/player.ts';
import { heroPower, heroStatistics, roleTemplate } from '../../common/rules/statistics.ts';
import type { RoleTemplateInfo } from '../../common/tables/hero.ts';
import { GameData } from '../app/GameData.ts';
import { player } from './player.ts';

/**
 * A hero at some level, star and break step: an owned one, another player's, or one to be previewed. Whoever it is, gear,
 * position and assistants are those that the signed-in player has for it.
 */
export class RoleInfo implements HeroState {
  /** The template. */
  readonly id: number;
  lv: number;
  star: number;
  /** Serial ids of what it wears, 0 for none. */
  talismanID: number;
  petID: number;
  breakStep: number;

  constructor(id: number, lv = 1, star = 1, talismanID = 0, petID = 0, breakStep = 0) {
    this.id = id;
    this.lv = lv;
    this.star = star;
    this.talismanID = talismanID;
    this.petID = petID;
    this.breakStep = breakStep;
  }

  getTpl(): RoleTemplateInfo | undefined {
    return roleTemplate(GameData.tables, this.id);
  }

  /** Exact: whoever shows them rounds. */
  getStatistics(noAchievementAddition = false, noFetterAddition = false): Statistics {
    return heroStatistics(GameData.tables, player, this, noAchievementAddition, noFetterAddition);
  }

  getFighting(noAchievementAddition = false, noFetterAddition = false): number {
    return heroPower(GameData.tables, player, this, noAchievementAddition, noFetterAddition);
  }
}
