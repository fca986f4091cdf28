// One sitting of the scripted player, from sign-in to sign-out: he collects, grows, fights and spends in rounds until
// his vitality is gone.
import { MINUTE } from '../../../common/time.ts';
import { goAdventuring } from './adventure.ts';
import { fightInArena } from './arena.ts';
import { advanceInCampaign, collectMissingStars, playDailyDungeons, sweepOnce } from './dungeons.ts';
import { exploreDreamLand, explorePlanets } from './expeditions.ts';
import { playInFamily } from './family.ts';
import { visitFriends } from './friends.ts';
import { dressTeam, raiseGear, recycleSpareGear } from './gear.ts';
import { pickTeam, raiseHeroes } from './heroes.ts';
import { holdMines } from './mines.ts';
import { recruitHeroes, takeFreeLimitedDraw } from './recruit.ts';
import type { ScriptedPlayer } from './scripted-player.ts';
import { exchangeTokens, openBoxes, visitPieceShops } from './shops.ts';
import { tendTreasures } from './treasures.ts';
import { claimDailyTasks, claimLevelGifts, claimMainQuests, claimWaitingRewards, doChores } from './welfare.ts';
import { fightWorldBoss } from './world-boss.ts';

type Activity = (player: ScriptedPlayer) => Promise<unknown>;

/** The time that a round takes him. It is also the wait between two free draws in the clowns' park. */
const ROUND_MS = 4 * MINUTE;

const collectIncome: Activity = player => player.ask('c2s_work_collect_reward_request');
const GROW = [claimMainQuests, openBoxes, pickTeam, dressTeam, recycleSpareGear, raiseHeroes, raiseGear, tendTreasures];
const ROUND = [collectIncome, recruitHeroes, goAdventuring, ...GROW, advanceInCampaign, claimDailyTasks];

const ON_ARRIVAL = [claimWaitingRewards, visitFriends, doChores, takeFreeLimitedDraw, ...ROUND, holdMines];
const ONCE_STRONGER = [...ROUND, collectMissingStars];
/** In the evening, when he is at the day's strongest, he takes the tries that come once a day. */
const DAILY_TRIES = [playDailyDungeons, fightInArena, exploreDreamLand, explorePlanets, playInFamily];
const BEFORE_LEAVING = [claimLevelGifts, exchangeTokens, visitPieceShops, ...ROUND, claimMainQuests];

async function doAll(player: ScriptedPlayer, activities: readonly Activity[]): Promise<void> {
  for (const activity of activities) await activity(player);
  player.wait(ROUND_MS);
}

/** Sweeps his vitality away. After each new level he tries the campaign again. */
async function spendVitality(player: ScriptedPlayer): Promise<void> {
  for (let { lv } = player; await sweepOnce(player); { lv } = player) {
    if (player.lv > lv) await doAll(player, ROUND);
  }
}

export async function playSitting(player: ScriptedPlayer, isEvening: boolean): Promise<void> {
  await player.signIn();
  await doAll(player, ON_ARRIVAL);
  if (isEvening) await fightWorldBoss(player);
  await doAll(player, ONCE_STRONGER);
  await spendVitality(player);
  if (isEvening) await doAll(player, DAILY_TRIES);
  await doAll(player, BEFORE_LEAVING);
  await player.signOut();
}
