// The reward balloons over each home. The owner or a visitor collects one; if a visitor does, both get its reward.

import { TaskType } from '../../../common/enums/welfare.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { MINUTE, SECOND } from '../../../common/time.ts';
import type { Feature } from '../../core/feature.ts';
import { dailyRecord, type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { leaveMessage } from '../inbox/messages.ts';
import { countProgress } from '../welfare/progress.ts';

/** The inbox event that tells the owner that a visitor has collected a balloon. */
const BALLOON_COLLECTED_EVENT = 2017;

const balloonRecords = playerRecord('balloons', () => ({
  /** The type of each balloon, by its position from 1. */
  balloons: new Map<number, number>(),
  /** The start of the current spawn interval. */
  beat: 0,
}));

const helps = dailyRecord('helps', () => ({ times: 0, last: 0 }), ['last']);

/** A home's balloons, brought up to date: each elapsed spawn interval adds one while a position is free. */
function balloonsOf(player: Player): Map<number, number> {
  const { transaction, tables } = player;
  const { bornTime, places, kinds } = tables.welfare_items;
  const state = balloonRecords(player);
  const intervals = Math.floor((transaction.now - state.beat) / (bornTime * SECOND));
  state.beat += intervals * bornTime * SECOND;
  for (let place = 1, left = intervals; place <= places && left > 0; place++) {
    if (state.balloons.has(place)) continue;
    state.balloons.set(place, player.dice('balloon').draw(kinds).type);
    left--;
  }
  return state.balloons;
}

const balloonData = (balloons: ReadonlyMap<number, number>) => Array.from(balloons, ([pos, type]) => ({ pos, type }));

function contents({ tables, lv }: Player, kind: number): ItemInfo[] {
  const { kinds, reward } = tables.welfare_items;
  const multiple = kinds.find(({ type }) => type === kind)?.multiple ?? 1;
  return reward.map(({ id, amount, perLevel }) => ({ id, amount: (amount + perLevel * lv) * multiple }));
}

function sendBalloons(player: Player): void {
  const { times, last } = helps(player);
  player.send('s2c_welfare_item_data_notify', {
    help_welfare_item_times: times,
    last_help_welfare_item_time: last,
    welfare_item: balloonData(balloonsOf(player)),
  });
}

/** The place of one of a home's balloons; undefined if it has none. */
export const firstBalloon = (owner: Player): number | undefined => [...balloonsOf(owner).keys()][0];

/** Whether the player may collect one more balloon in another home today. */
export const canHelp = (player: Player): boolean => helps(player).times < player.tables.welfare_items.harvestTimes;

/** Collects a balloon in the player's own home or in another's, and returns what it held. */
export function collectBalloon(player: Player, owner: Player, place: number): ItemInfo[] {
  const balloons = balloonsOf(owner);
  const kind = balloons.get(place) ?? refuse(MSG_ERROR_CODE.eEC_WelfareItem_HasBeenCollected);
  balloons.delete(place);
  const reward = contents(player, kind);
  player.give(reward);
  if (owner === player) return reward;

  if (!canHelp(player)) refuse(MSG_ERROR_CODE.eEC_Friend_OutofRewardMax);
  const today = helps(player);
  today.times++;
  today.last = player.transaction.now;
  countProgress(player, TaskType.HelpBalloon);
  owner.give(reward);
  owner.send('s2c_welfare_item_be_collected_notify', { item_pos: place, reward });
  leaveMessage(owner, BALLOON_COLLECTED_EVENT, player, reward);
  return reward;
}

export const home: Feature = {
  signIn: sendBalloons,

  jobs: {
    balloons: {
      next: last => last + 5 * MINUTE,
      visitOnline(player) {
        const before = balloonRecords(player).balloons.size;
        if (balloonsOf(player).size > before) sendBalloons(player);
      },
    },
  },

  requests: {
    c2s_get_player_home_data_request({ transaction }, { player_id = 0 }) {
      const owner = transaction.player(player_id) ?? refuse(MSG_ERROR_CODE.eEC_PlayerIdError);
      return { player_id, welfare_item: balloonData(balloonsOf(owner)) };
    },

    c2s_get_welfare_item_request(player, { player_id = 0, item_pos = 0 }) {
      // The client must learn which balloon to remove.
      player.onRefusal({ reply: { player_id, item_pos } });
      const owner = player.transaction.player(player_id) ?? refuse(MSG_ERROR_CODE.eEC_PlayerIdError);
      return { player_id, item_pos, reward: collectBalloon(player, owner, item_pos) };
    },
  },
};
