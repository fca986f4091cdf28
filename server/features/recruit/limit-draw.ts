// The limited draw. Its round follows from the clock, so nothing has to run at midnight.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import {
  afterClaim,
  afterLimitDraw,
  chestStatus,
  featuredPair,
  inRound,
  type LimitDrawState,
  limitFreeWait,
  limitRoundAt,
  newLimitDrawState,
  refuseClaim,
  refuseLimitDraw,
} from '../../../common/rules/recruit.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { FREE_GRACE_MS, givePrize } from './shared.ts';

const LIMIT_DRAW_FUNCTION_ID = 253;
const { eEC_Draw_ConfigError, eEC_InvalidParam } = MSG_ERROR_CODE;

const stored = playerRecord('limit draw', newLimitDrawState, ['lastFreeTime']);

const today = ({ tables, transaction }: Player) => limitRoundAt(tables, transaction.game.opened, transaction.now);
const stateOf = (player: Player) => inRound(stored.read(player), today(player).round);
const heroAt = (player: Player, index: number) =>
  featuredPair(player.tables, today(player).round).get(index + 1) ?? refuse(eEC_Draw_ConfigError);

function syncData(player: Player, { progress, drawTimes, lastFreeTime, claimed } = stateOf(player)) {
  return { ...today(player), progress, draw_count: drawTimes, last_free_time: lastFreeTime, reward_got: claimed };
}

const sendState = (player: Player) => player.send('s2c_sync_ssr_draw_info', syncData(player));

function save(player: Player, state: LimitDrawState): void {
  Object.assign(stored(player), state, { claimed: [...state.claimed] });
  player.sendAfterReply('s2c_sync_ssr_draw_info', syncData(player, state));
}

export const limitDraw: Feature = {
  signIn: sendState,

  requests: {
    c2s_ssr_draw_req(player, { index = 0 }) {
      player.onRefusal({ reply: { index }, push: sendState });
      const { tables, transaction } = player;
      const hero = heroAt(player, index);
      const state = stateOf(player);
      player.refuseIf(refuseLimitDraw(tables, state, hero), eEC_InvalidParam);
      const isFree = limitFreeWait(tables, state, transaction.now) <= FREE_GRACE_MS;
      if (!isFree) player.take(tables.limit_recruit.cost);

      const dice = player.dice('limit draw');
      const rows = tables.limit_recruit.reward.filter(({ heroId }) => heroId === hero.heroID);
      const { itemID, awardMin, awardMax } = dice.draw(rows.map(row => ({ ...row, weight: row.rate })));
      const prize = { id: itemID, amount: dice.number(awardMin, awardMax) };
      givePrize(player, prize, LIMIT_DRAW_FUNCTION_ID);
      save(player, afterLimitDraw(tables, state, isFree ? transaction.now : undefined));
      return { index, items: [prize] };
    },

    c2s_ssr_draw_got_reward_req(player, { index = 0, progress = 0 }) {
      player.onRefusal({ reply: { index, progress }, push: sendState });
      const hero = heroAt(player, index);
      const pieces = hero.progress.get(progress) ?? refuse(eEC_Draw_ConfigError);
      const state = stateOf(player);
      player.refuseIf(refuseClaim(chestStatus(state, progress)), eEC_InvalidParam);
      // The client adds the pieces itself on the reply. A notice before it would make them count twice.
      player.giveAfterReply([pieces]);
      save(player, afterClaim(state, hero, progress));
      return { index, progress };
    },
  },
};
