import { maxBreakStep } from '../../common/rules/hero-growth.ts';
import type { HeroState, Statistics } from '../../common/rules/player.ts';
import { heroPower, heroStatistics, roleTemplate } from '../../common/rules/statistics.ts';
import type { RoleTemplateInfo } from '../../common/tables/hero.ts';
import { GameData } from '../app/GameData.ts';
import { player } from './player.ts';

/**
 * A hero at a given level, star and break step: owned, another player's, or a preview. Its statistics always use the
 * gear, position and assistants that the signed-in player has for that hero id.
 */
export class RoleInfo implements HeroState {
  /** The hero's template id. */
  readonly id: number;
  lv: number;
  star: number;
  /** The serial id of the worn talisman, 0 for none. `petID` is the same for the pet. */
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

  /** A hero at the highest level, star and break step, without talisman and pet. */
  static atMaximum(id: number): RoleInfo {
    const { tables } = GameData;
    return new RoleInfo(id, tables.lv.maxLv, tables.hero.star.last(), 0, 0, maxBreakStep(tables, id));
  }

  getTpl(): RoleTemplateInfo | undefined {
    return roleTemplate(GameData.tables, this.id);
  }

  /** The hero's unrounded statistics. */
  getStatistics(noAchievementAddition = false, noFetterAddition = false): Statistics {
    return heroStatistics(GameData.tables, player, this, noAchievementAddition, noFetterAddition);
  }

  getFighting(noAchievementAddition = false, noFetterAddition = false): number {
    return heroPower(GameData.tables, player, this, noAchievementAddition, noFetterAddition);
  }
}
