// Raising a player's heroes: levels, stars and breakthroughs.

import { TaskType } from '../../../common/enums/welfare.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import {
  breakCost,
  levelsCost,
  refuseBreak,
  refuseLevel,
  refuseStar,
  starCost,
} from '../../../common/rules/hero-growth.ts';
import type { Feature } from '../../core/feature.ts';
import { heroData } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { countProgress } from '../welfare/progress.ts';

/**
 * The three requests keep one order: find the hero, refuse what the rules forbid, take the cost,
 * then change the hero. The cost is worked out from the hero's present state, so it must be taken
 * before the change.
 */
export const hero: Feature = {
  signIn(player) {
    player.send('s2c_hero_list_notify', { hero: [...player.record.heroes.values()].map(heroData) });
  },

  requests: {
    c2s_hero_level_up_request(player, { id = 0, lev_up_count: count = 0 }) {
      const hero = player.hero(id);
      // A missing count becomes 0, which would raise nothing, so it is refused before any cost is
      // worked out.
      if (count === 0) refuse(MSG_ERROR_CODE.eEC_InvalidParam);
      player.refuseIf(refuseLevel(player.tables, player.record, hero, count), MSG_ERROR_CODE.eEC_Hero_MaxLevel);
      player.take(levelsCost(player.tables, hero.lv, count));
      // The reply holds the level reached, not the number of levels gained: level 7 raised by 5
      // gives 12.
      const lev = hero.lv + count;
      player.changeHero(id, { lv: lev });
      // The task counts levels and not requests, so one request for 5 levels adds 5.
      countProgress(player, TaskType.HeroLevelUp, count);
      return { id, lev };
    },

    c2s_hero_star_up_request(player, { id = 0 }) {
      const hero = player.hero(id);
      player.refuseIf(refuseStar(player.tables, player.record, hero), MSG_ERROR_CODE.eEC_Hero_MaxStar);
      player.take(starCost(player.tables, hero));
      const star = hero.star + 1;
      player.changeHero(id, { star });
      return { id, star };
    },

    // As with stars, one request makes a single step, and no task progress is counted.
    c2s_hero_break_up_request(player, { id = 0 }) {
      const hero = player.hero(id);
      player.refuseIf(refuseBreak(player.tables, player.record, hero), MSG_ERROR_CODE.eEC_LessLevel);
      player.take(breakCost(player.tables, hero));
      const break_step = hero.breakStep + 1;
      player.changeHero(id, { breakStep: break_step });
      return { id, break_step };
    },
  },
};
