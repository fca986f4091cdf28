// The requests of the mine map: looking at pages, taking, extending and giving up a mine, and the science.
import { TaskType } from '../../../common/enums/welfare.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { findSite, learnableScience, type MinePlace, nextExtension } from '../../../common/rules/mine.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { countProgress } from '../welfare/progress.ts';
import { attackSite, enemyList, notices } from './attacks.ts';
import {
  endExpiredHolds,
  endHold,
  extendHold,
  freeSites,
  HOLD_DEADLINE,
  holdAt,
  holdData,
  holdsOf,
  runningHolds,
  science,
  sendOwnMines,
} from './holds.ts';

const { eEC_InvalidParam, eEC_LessLevel } = MSG_ERROR_CODE;

/**
 * Refuses in the same way whether the site is free, its hold has run out or somebody else holds
 * it. Giving up and extending both rely on this as their ownership check.
 */
function ownHold(player: Player, place: MinePlace) {
  const hold = holdAt(player.transaction, place);
  return hold?.ownerID === player.id ? hold : refuse(eEC_InvalidParam);
}

export const mine: Feature = {
  signIn(player) {
    sendOwnMines(player);
    // Sends all stored notices; those that follow arrive one at a time as sites change hands.
    player.send('s2c_mine_message_notify', notices.read(player.transaction));
  },

  deadlines: { [HOLD_DEADLINE]: endExpiredHolds },

  requests: {
    c2s_mine_get_chapter_request({ transaction }, { chapter_id = 0 }) {
      const holds = runningHolds(transaction).filter(({ chapterID }) => chapterID === chapter_id);
      return { chapter_id, mine: holds.map(hold => holdData(transaction, hold)) };
    },

    c2s_mine_get_idle_request({ transaction }, { mine_id }) {
      const found = freeSites(transaction).find(({ mine }) => mine.mineID === mine_id);
      // Chapter 0 and site 0 tell the client that no mine of this kind is free.
      return { chapter_id: found?.chapterID ?? 0, site: found?.site ?? 0 };
    },

    c2s_mine_occupy_request(player, { chapter_id = 0, site = 0 }) {
      const { transaction, tables } = player;
      if (player.lv < tables.mine_grabbing.openLV) refuse(eEC_LessLevel);
      const target = findSite(tables, { chapterID: chapter_id, site }) ?? refuse(eEC_InvalidParam);
      // A player may hold one mine per area at a time. This also stops players from attacking
      // their own mine.
      if (holdsOf(transaction, player.id).some(({ area }) => area === target.area)) refuse(eEC_InvalidParam);
      // Paid after all checks but before the fight, so a refused request costs nothing while a
      // lost attack costs the full price.
      player.take(target.mine.mineCost);
      const result = attackSite(player, target);
      result.send();
      // Counts the attempt, whether or not the fight was won.
      countProgress(player, TaskType.GrabMine);
      return { chapter_id, site, suc: result.isWin };
    },

    c2s_mine_give_up_request(player, { chapter_id = 0, site = 0 }) {
      // Without a robber, the hold ends as if it had run its course: the owner is mailed the
      // reward for the time held so far.
      endHold(player.transaction, ownHold(player, { chapterID: chapter_id, site }));
      return { chapter_id, site };
    },

    c2s_mine_buy_extend_request(player, { chapter_id = 0, site = 0 }) {
      const hold = ownHold(player, { chapterID: chapter_id, site });
      // Depends on how many extensions this hold already has. When there is no further one, the
      // request is refused before anything is paid.
      const extension = nextExtension(player.tables, hold.area, hold.buyTimes) ?? refuse(eEC_InvalidParam);
      player.take(extension.addTimeCost);
      extendHold(player.transaction, hold, extension.time_add);
      return { chapter_id, site };
    },

    c2s_mine_upgrade_science_request(player) {
      const learned = science(player);
      // The held time is a threshold, not a price: learning raises the level and takes the cost,
      // but leaves `heldMs` as it was.
      const next = learnableScience(player.tables, learned.level, learned.heldMs) ?? refuse(eEC_InvalidParam);
      player.take(next.scienceCost);
      learned.level = next.scienceLv;
      return {};
    },

    c2s_mine_get_enemy_list_request: player => ({ enemy_list: enemyList(player) }),
  },
};
