// One sitting, from sign-in to sign-out: he collects, grows, fights and spends in rounds until his vitality is gone.
import { MINUTE } from '../../../common/time.ts';
import { goAdventuring } from './adventure.ts';
import { climbLadder } from './arena.ts';
import { advanceInCampaign, collectMissingStars, playDailyDungeons, sweepOnce } from './dungeons.ts';
import { dream, explorePlanets } from './expeditions.ts';
import { serveFamily } from './family.ts';
import { callOnFriends } from './friends.ts';
import { dressTeam, meltSpareGear, raiseGear } from './gear.ts';
import { pickTeam, raiseHeroes } from './heroes.ts';
import type { KeenPlayer } from './keen-player.ts';
import { holdMines } from './mines.ts';
import { recruitHeroes, takeFreeLimitedDraw } from './recruit.ts';
import { openBoxes, visitPieceShops } from './shops.ts';
import { tendTreasures } from './treasures.ts';
import { claimDailyTasks, claimLevelGifts, claimMainQuests, claimWaitingRewards, doChores } from './welfare.ts';
import { bombardPlanet } from './world-boss.ts';

type Activity = (player: KeenPlayer) => Promise<unknown>;

/** The time that a round takes him. It is also the wait between two free draws in the clowns' park. */
const ROUND_MS = 4 * MINUTE;

const collectIncome: Activity = player => player.ask('c2s_work_collect_reward_request');
const GROW = [claimMainQuests, openBoxes, pickTeam, dressTeam, meltSpareGear, raiseHeroes, raiseGear, tendTreasures];
const ROUND = [collectIncome, recruitHeroes, goAdventuring, ...GROW, advanceInCampaign, claimDailyTasks];

const ON_ARRIVAL = [claimWaitingRewards, callOnFriends, doChores, takeFreeLimitedDraw, ...ROUND, holdMines];
const ONCE_STRONGER = [...ROUND, collectMissingStars];
/** In the evening, when he is at the day's strongest, he takes the tries that come once a day. */
const DAILY_TRIES = [playDailyDungeons, climbLadder, dream, explorePlanets, serveFamily];
const BEFORE_LEAVING = [claimLevelGifts, visitPieceShops, ...ROUND, claimMainQuests];

async function doAll(player: KeenPlayer, activities: readonly Activity[]): Promise<void> {
  for (const activity of activities) await activity(player);
  player.wait(ROUND_MS);
}

/** Sweeps his vitality away. After each new level he tries the campaign again. */
async function spendVitality(player: KeenPlayer): Promise<void> {
  for (let { lv } = player; await sweepOnce(player); { lv } = player) {
    if (player.lv > lv) await doAll(player, ROUND);
  }
}

export async function playSitting(player: KeenPlayer, isEvening: boolean): Promise<void> {
  await player.arrive();
  await doAll(player, ON_ARRIVAL);
  if (isEvening) await bombardPlanet(player);
  await doAll(player, ONCE_STRONGER);
  await spendVitality(player);
  if (isEvening) await doAll(player, DAILY_TRIES);
  await doAll(player, BEFORE_LEAVING);
  await player.leave();
}
