// The server's messages about the family dungeon. The family's log and the chat file the history of tries themselves.
import { BattleType } from '../../../common/enums/battle.ts';
import { FamilyDungeonRankType, FamilyDungeonRound } from '../../../common/enums/family.ts';
import type { player_rank_info } from '../../../common/messages.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { ROUNDS } from '../../../common/rules/family-dungeon.ts';
import type { Commands } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { isSelf } from '../../model/player.ts';
import { itemOf } from '../../model/rewards.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { NORMAL } from './FamilyDungeonProxy.ts';
import type { RankingEntry } from './FamilyDungeonRankingInfo.ts';

const OK = MSG_ERROR_CODE.eEC_Sucess;

/** The screens that close when the player's family changes. A fight's result stays: closing it ends the fight. */
const FAMILY_SCREENS = [
  'FamilyActivityView',
  'FamilyDungeonView',
  'FamilyChapterView',
  'FamilyCheckPointView',
  'FamilyDungeonRewardView',
  'FamilyDungeonRankingView',
] as const;

const refreshDots = () => GameData.ReminderProxy.changeValue('FamilyDungeon');

const progress: Commands = {
  s2c_family_dungeon_info_ret({ code = OK, pass, mon_hp, reset_count = 0, chapter_info }) {
    if (code !== OK) return;
    const model = GameData.FamilyDungeonProxy;
    // The chief has started a new round.
    if (reset_count > model.resetCount) model.forgetRound();
    const passesOf = (isCurrent: boolean) =>
      pass
        .filter(({ reward_type = 0 }) => (reward_type === FamilyDungeonRound.Current) === isCurrent)
        .flatMap(({ pass_lv }) => pass_lv);
    model.passLvs = passesOf(true);
    model.oldPassLvs = passesOf(false);
    model.curMonsterHp = new Map(mon_hp.map(({ pos = 0, hp = 0 }) => [pos, hp]));
    model.resetCount = reset_count;
    model.chapterCompleteTime = new Map(
      chapter_info.map(({ type = 0, chapter }) => [
        type,
        new Map(chapter.map(({ id = 0, complete_time = 0 }) => [id, complete_time])),
      ]),
    );
    for (const reward_type of ROUNDS)
      SocketManager.sendMsg('c2s_family_dungeon_reward_info_req', { ...NORMAL, reward_type });
    refreshDots();
  },

  s2c_family_dungeon_play_info_ret({ code = OK, play_count = 0, buy_count = 0 }) {
    if (code !== OK) return;
    GameData.FamilyDungeonProxy.times = play_count;
    GameData.FamilyDungeonProxy.buyTimes = buy_count;
    refreshDots();
  },

  s2c_family_dungeon_level_damage_ret({ code = OK, level = 0, damage }) {
    if (code !== OK) return;
    for (const { player_id = 0, name = '' } of damage) GameData.FriendProxy.getOrCreatePlayer(player_id).name = name;
    GameData.FamilyDungeonProxy.checkPointStatus.set(
      level,
      damage.map(({ player_id = 0 }) => player_id),
    );
  },

  s2c_family_dungeon_buy_ret({ code = OK }) {
    if (code !== OK) return;
    GameData.FamilyDungeonProxy.buyTimes++;
    refreshDots();
  },

  s2c_family_dungeon_play_ret({ code = OK, level, is_kill: isKill = false }) {
    if (code === OK) {
      GameData.FamilyDungeonProxy.times++;
      const isSweep = GameData.BattleFieldProxy.battleType === BattleType.FamilyDungeonQuick;
      if (isSweep) UIManager.startup('FamilyDungeonBattleView', { isKill });
    }
    if (isKill || code === MSG_ERROR_CODE.eEC_Dungeon_GuardKilled) {
      SocketManager.sendMsg('c2s_family_dungeon_level_damage_req', { ...NORMAL, level });
    }
    if (GameData.FamilyProxy.myFamilyID) SocketManager.sendMsg('c2s_family_dungeon_info_req', NORMAL);
    refreshDots();
  },

  FamilyChanged() {
    GameData.FamilyDungeonProxy.forgetFamily();
    for (const name of FAMILY_SCREENS) UIManager.shutdown(name, false);
  },
};

const boxes: Commands = {
  s2c_family_dungeon_reward_info_ret({ code = OK, reward_type = 0, got_chapter }) {
    if (code !== OK) return;
    GameData.FamilyDungeonProxy.gotRewardRecord.set(reward_type, got_chapter);
    refreshDots();
  },

  s2c_family_chapter_reward_info_ret({ code = OK, chapter = 0, reward_type = 0, info }) {
    if (code !== OK) return;
    const opened = GameData.FamilyDungeonProxy.getRewardInfo(chapter, reward_type);
    opened.clear();
    for (const { player_id = 0, reward } of info) opened.set(player_id, itemOf(reward));
  },

  s2c_family_dungeon_chapter_reward_ret({ code = OK, chapter = 0, reward_type = 0, reward }) {
    if (code !== OK) return;
    const { FamilyDungeonProxy: model, ItemProxy, UserProxy } = GameData;
    model.getRewardInfo(chapter, reward_type).set(UserProxy.userInfo.id, itemOf(reward));
    model.gotRewardRecord.set(reward_type, [...(model.gotRewardRecord.get(reward_type) ?? []), chapter]);
    ItemProxy.push([itemOf(reward)]);
    refreshDots();
  },
};

/** Also files what the entry tells of its player. */
function playerEntry({ player_id = 0, name = '', icon = '', score = 0, vip }: player_rank_info): RankingEntry {
  const player = GameData.FriendProxy.getOrCreatePlayer(player_id);
  Object.assign(player, { name, avatar: icon, vip: vip ?? player.vip });
  return { playerID: player_id, score };
}

const rankings: Commands = {
  s2c_family_dungeon_player_rank_ret({ info }) {
    const order = info.findIndex(({ player_id = 0 }) => isSelf(player_id));
    const board = GameData.FamilyDungeonProxy.getRanking(FamilyDungeonRankType.Member);
    board.setEntries(info.map(playerEntry), true, order, info[order]?.score ?? 0);
  },

  s2c_global_family_dungeon_player_rank_ret({ count = 0, info, self_rank = -1, self_score = 0 }) {
    const entries = info.map(each => ({ ...playerEntry(each), familyName: each.family_name ?? '' }));
    const board = GameData.FamilyDungeonProxy.getRanking(FamilyDungeonRankType.Player);
    board.setEntries(entries, entries.length < count, self_rank, self_score);
  },

  s2c_global_family_dungeon_family_rank_ret({ count = 0, info, self_rank = -1, self_score = 0 }) {
    const entries = info.map(({ family_name = '', score = 0 }) => ({ familyName: family_name, score }));
    const board = GameData.FamilyDungeonProxy.getRanking(FamilyDungeonRankType.Family);
    board.setEntries(entries, entries.length < count, self_rank, self_score);
  },
};

export const commands: Commands = { ...progress, ...boxes, ...rankings };
