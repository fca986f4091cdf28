// The family dungeon: the members wear down one guard after the other, open the chapters' boxes, and start anew.
import { FamilyDungeonType } from '../../../common/enums/family.ts';
import { TaskType } from '../../../common/enums/welfare.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import {
  currentCheckpoint,
  hasOpenGuard,
  lastCheckpointID,
  refuseBox,
  triesLeft,
  tryPrice,
} from '../../../common/rules/family-dungeon.ts';
import { numberArg } from '../../core/command-args.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { contribute } from '../family/activity.ts';
import { ledFamily } from '../family/management.ts';
import { familyInfo, sendAttributes } from '../family/notices.ts';
import { familyOf, levelOf, ownFamily } from '../family/records.ts';
import { vipOf } from '../recharge/index.ts';
import { profileOf } from '../user/profiles.ts';
import { countProgress } from '../welfare/progress.ts';
import {
  attackGuards,
  boxClaim,
  dungeonInfo,
  dungeonOf,
  openBox,
  passCheckpoint,
  passedBy,
  startNewRound,
  triesToday,
  wasResetToday,
} from './progress.ts';
import { highestFirst, rankingRequests } from './rankings.ts';

const readDungeon = (player: Player) => dungeonOf.read(player.transaction, ownFamily(player).id);

function checkType(type: number = FamilyDungeonType.Normal): void {
  if (type !== FamilyDungeonType.Normal) refuse(MSG_ERROR_CODE.eEC_Dungeon_NotOpen);
}

/** The client credits a try's contribution and activity when it asks, so a refusal must take them back. */
function sendTrueTotals(player: Player): void {
  const family = familyOf(player);
  sendAttributes(player);
  if (family) player.sendAfterReply('s2c_family_info_ret', familyInfo(player.transaction, family));
}

export const familyDungeon: Feature = {
  requests: {
    ...rankingRequests,

    c2s_family_dungeon_info_req: player => dungeonInfo(player.transaction, ownFamily(player)),

    c2s_family_dungeon_play_info_req(player, { type }) {
      const { times, buyTimes } = triesToday(player);
      return { type, play_count: times, buy_count: buyTimes };
    },

    c2s_family_dungeon_reward_info_req(player, { type, reward_type = 0 }) {
      const boxes = [...(readDungeon(player).rounds[reward_type]?.boxes ?? [])];
      const got_chapter = boxes.filter(([, openers]) => openers.has(player.id)).map(([chapter]) => chapter);
      return { type, reward_type, got_chapter };
    },

    c2s_family_dungeon_level_damage_req(player, { type, level = 0 }) {
      const damage = highestFirst(readDungeon(player).damage.get(level) ?? []).map(([player_id, damage]) => ({
        player_id,
        name: profileOf(player.transaction, player_id)?.name,
        damage,
      }));
      return { type, level, damage };
    },

    c2s_family_chapter_reward_info_req(player, { type, chapter = 0, reward_type = 0 }) {
      const openers = readDungeon(player).rounds[reward_type]?.boxes.get(chapter) ?? [];
      return { type, chapter, reward_type, info: [...openers].map(([player_id, reward]) => ({ player_id, reward })) };
    },

    // The reply has no result code, so a player without a family gets an empty list.
    c2s_family_dungeon_history_req: player => ({ info: familyOf(player) ? readDungeon(player).history : [] }),

    // A sweep is the same request: only the client skips the replay.
    c2s_family_dungeon_play_req(player, { type, level = 0 }) {
      const { transaction, tables } = player;
      player.onRefusal({ reply: { type, level }, push: sendTrueTotals });
      checkType(type);
      const family = ownFamily(player);
      const passed = passedBy(transaction, family);
      const checkpoint = currentCheckpoint(tables, passed);
      if (level > 0 && level <= passed) refuse(MSG_ERROR_CODE.eEC_Dungeon_GuardKilled);
      if (level !== checkpoint.id) refuse(MSG_ERROR_CODE.eEC_Dungeon_NotOpen);
      if (!hasOpenGuard(tables, levelOf(transaction, family), passed)) refuse(MSG_ERROR_CODE.eEC_Family_NotEnoughLevel);
      if (triesLeft(tables, vipOf(player), triesToday(player)) <= 0) refuse(MSG_ERROR_CODE.eEC_Dungeon_NotEnoughTimes);

      const battle = attackGuards(player, family);
      const rewards = [...checkpoint.challengeAward, ...(battle.isWin ? checkpoint.killAward : [])];
      battle.send(rewards);
      player.give(rewards);
      contribute(player, family, checkpoint);
      countProgress(player, TaskType.FamilyDungeon);
      return { type, level, is_kill: battle.isWin };
    },

    c2s_family_dungeon_buy_req(player, { type }) {
      checkType(type);
      ownFamily(player);
      const tries = triesToday(player);
      player.take([tryPrice(player.tables, vipOf(player), tries) ?? refuse(MSG_ERROR_CODE.eEC_Dungeon_BuyTimesLimit)]);
      tries.buyTimes++;
      return { type };
    },

    c2s_family_dungeon_reset_req(player, { type }) {
      checkType(type);
      const family = ledFamily(player);
      if (wasResetToday(player.transaction, family)) refuse(MSG_ERROR_CODE.eEC_Dungeon_ResetTimesLimit);
      startNewRound(player.transaction, family);
      return { type };
    },

    c2s_family_dungeon_chapter_reward_req(player, { type, chapter = 0, reward_type = 0 }) {
      checkType(type);
      const family = ownFamily(player);
      const refusal = refuseBox(boxClaim(player, family, chapter, reward_type));
      if (refusal) refuse(refusal.code);
      const reward = openBox(player, family, chapter, reward_type);
      player.give([reward]);
      return { type, chapter, reward_type, reward };
    },
  },

  commands: {
    /** Lets the own family pass all checkpoints up to this one, without fights: "family_dungeon_pass 12". */
    family_dungeon_pass(player, checkpointID) {
      const { transaction, tables } = player;
      const family = ownFamily(player);
      const goal = Math.min(numberArg(checkpointID), lastCheckpointID(tables));
      while (passedBy(transaction, family) < goal) passCheckpoint(transaction, family);
    },
  },
};
