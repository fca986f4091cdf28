// The three parks. The server decides whether a draw is free, what it takes and what it gives.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import {
  afterFreeDraw,
  drawCost,
  type FreeDraws,
  freeDrawWait,
  Pool,
  parkHeroes,
  SSR_QUALITY,
} from '../../../common/rules/recruit.ts';
import type { RecruitInfo } from '../../../common/tables/recruit.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { FREE_GRACE_MS, givePrize, isSSR } from './shared.ts';

const PARK_FUNCTION_ID = 250;
const NEVER_DRAWN: FreeDraws = { time: 0, count: 0 };

/** By pool: how many draws the player has made, and the last free one. */
const parkDraws = playerRecord(
  'recruit',
  () => ({
    times: new Map<number, number>(),
    free: new Map<number, FreeDraws>(),
  }),
  ['time'],
);

function drawInfo(player: Player) {
  const { times, free } = parkDraws.read(player);
  const freePools = [...player.tables.recruit.recruits.values()].filter(({ freeCD }) => freeCD > 0);
  return {
    times: Array.from(times, ([type, count]) => ({ type, times: count })),
    free_time: freePools.map(({ recuit_type: type }) => {
      const { time, count } = free.get(type) ?? NEVER_DRAWN;
      return { type, pre_time: time, free_count: count };
    }),
  };
}

function pay(player: Player, pool: RecruitInfo): void {
  const { free } = parkDraws(player);
  const { now } = player.transaction;
  const last = free.get(pool.recuit_type) ?? NEVER_DRAWN;
  if (freeDrawWait(pool, last, now) <= FREE_GRACE_MS) free.set(pool.recuit_type, afterFreeDraw(last, now));
  else player.take(drawCost(player.record, pool), MSG_ERROR_CODE.eEC_Draw_NotEnoughItem);
}

function drawPrizes(player: Player, pool: RecruitInfo, isFirstDraw: boolean): ItemInfo[] {
  const dice = player.dice(`recruit pool ${pool.recuit_type}`);
  // The tutorial promises a new friend for the first draw in the forest.
  const isNewHeroPromised = isFirstDraw && pool.recuit_type === Pool.Forest;
  const anyHero = (quality: number) => {
    const heroes = parkHeroes(player.tables, quality);
    const newHeroes = isNewHeroPromised ? heroes.filter(id => !player.record.heroes.has(id)) : [];
    return { id: dice.pick(newHeroes.length > 0 ? newHeroes : heroes), amount: 1 };
  };
  const chances = isNewHeroPromised ? pool.chances.filter(({ quality }) => quality > 0) : pool.chances;
  const prizes = Array.from({ length: pool.number }, () => {
    const { id, amount, quality } = dice.draw(chances);
    return id ? { id, amount } : anyHero(quality);
  });
  if (pool.recuit_type === Pool.Ocean && !prizes.some(({ id }) => isSSR(player, id))) {
    prizes[dice.number(0, prizes.length - 1)] = anyHero(SSR_QUALITY);
  }
  return prizes;
}

export const recruit: Feature = {
  signIn: player => player.send('s2c_sync_draw_info', drawInfo(player)),

  requests: {
    c2s_draw_req(player, { type = 0 }) {
      player.onRefusal({ reply: { type }, push: undone => undone.send('s2c_sync_draw_info', drawInfo(undone)) });
      const { openLv, recruits } = player.tables.recruit;
      const pool = recruits.get(type) ?? refuse(MSG_ERROR_CODE.eEC_Draw_ConfigError);
      if (player.lv < openLv) refuse(MSG_ERROR_CODE.eEC_LessLevel);
      pay(player, pool);

      const { times } = parkDraws(player);
      const drawsBefore = times.get(type) ?? 0;
      times.set(type, drawsBefore + 1);
      const data = drawPrizes(player, pool, drawsBefore === 0).map(prize => {
        const hero_repeat = Number(player.record.heroes.has(prize.id));
        givePrize(player, prize, PARK_FUNCTION_ID);
        return { id: prize.id, count: prize.amount, hero_repeat };
      });
      player.sendAfterReply('s2c_sync_draw_info', drawInfo(player));
      return { type, data };
    },
  },
};
