// The dungeons: plays of their checkpoints, and the star boxes of their chapters.
import { TaskStatus } from '../../../common/enums/welfare.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { chapterStars, MAX_STARS, PlayType } from '../../../common/rules/dungeon.ts';
import { isExpedition } from '../../../common/rules/expedition.ts';
import type { Feature } from '../../core/feature.ts';
import { refuse } from '../../core/transaction.ts';
import { playExpedition } from '../expedition/play.ts';
import { forSimulatedPlayers } from '../simulated/index.ts';
import { playCheckpoint } from './play.ts';
import { dungeonRecord, ofKind, progressOf, recordRunWin, sendProgress } from './progress.ts';
import { giveDungeonStars } from './simulated.ts';

export const dungeon: Feature = {
  upgrades: { 'simulated players hold dungeon stars': { world: forSimulatedPlayers(3, giveDungeonStars) } },

  // Keys of `checkpointsWon` are kinds of dungeon, and each count fills the checkpoints from 1 up:
  // a count of 3 gives 1, 2 and 3 full stars.
  prepare(player, { checkpointsWon = {} }) {
    for (const [type, count] of Object.entries(checkpointsWon)) {
      const stars = ofKind(dungeonRecord(player).stars, Number(type));
      for (let id = 1; id <= count; id++) {
        // An expedition's win is appended to its present run, so the checkpoint comes from the
        // run's length and not from `id`. On a run that already has 2 wins, a count of 3 leads to
        // checkpoint 5.
        if (isExpedition(Number(type))) recordRunWin(player, Number(type), MAX_STARS);
        else stars.set(id, MAX_STARS);
      }
    }
  },

  signIn: sendProgress,

  requests: {
    c2s_play_dungeon_req(player, { type = 0, level = 0, play_type = PlayType.Fight, play_times = 1, difficulty }) {
      const play = { type, checkpointID: level, playType: play_type, count: play_times };
      // Only expeditions look at `difficulty`; for the other kinds it is just echoed. A lost
      // checkpoint fight is no refusal: it answers normally with an empty `item`.
      const item = isExpedition(type) ? playExpedition(player, play, difficulty) : playCheckpoint(player, play);
      return { type, level, item, play_type, play_times, difficulty };
    },

    // `star` names a box by its threshold, not by the stars that the player holds.
    c2s_get_dungeon_star_reward_req(player, { type = 0, chapter = 0, star = 0 }) {
      const info = player.tables.chapter.dungeons.get(type);
      const rewards = info?.chapter.get(chapter)?.reward.get(star);
      if (!info || !rewards) refuse(MSG_ERROR_CODE.eEC_Dungeon_ConfigError);
      const box = chapterStars(info, progressOf(player), chapter).boxes.find(({ threshold }) => threshold === star);
      // A claimed box gets its own code first. Whatever else is not ready, a box that was not
      // found included, counts as too few stars.
      if (box?.status === TaskStatus.Rewarded) refuse(MSG_ERROR_CODE.eEC_Dungeon_RewardGot);
      if (box?.status !== TaskStatus.FinishNotRewarded) refuse(MSG_ERROR_CODE.eEC_Dungeon_NotEnoughStar);
      player.checkRoom(rewards).give(rewards);
      const claimed = ofKind(dungeonRecord(player).claimed, type);
      // Appends the threshold, so claiming box 20 after box 10 turns [10] into [10, 20].
      // `progressOf` reads this list, which is what stops a second claim.
      claimed.set(chapter, [...(claimed.get(chapter) ?? []), star]);
      return { type, chapter, star };
    },
  },
};
