// The server's messages about families. Unless a comment says otherwise, a refused request changes nothing here.
import {
  FamilyApplyAnswer,
  FamilyEventID,
  FamilyKickType,
  FamilyMemberType,
  FamilyShopType,
} from '../../../common/enums/family.ts';
import { SystemID } from '../../../common/ids.ts';
import { samePlayer } from '../../../common/player-id.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { decodeEventLine } from '../../../common/rules/chat.ts';
import { donationGain, isManager } from '../../../common/rules/family.ts';
import type { Commands } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { familyInfoOf } from './FamilyProxy.ts';

const OK = MSG_ERROR_CODE.eEC_Sucess;

const KICK_TOASTS: Readonly<Record<number, string>> = {
  [FamilyKickType.Dissolved]: '您的家族已解散',
  [FamilyKickType.Expelled]: '您已被请离家族',
  [FamilyKickType.Left]: '您离开家族',
};

/** The events after which the list of members is out of date. */
const MEMBER_EVENTS: readonly number[] = [
  FamilyEventID.Joined,
  FamilyEventID.Expelled,
  FamilyEventID.Appointed,
  FamilyEventID.Left,
];

const joining: Commands = {
  s2c_family_rank_info_ret({ code = OK, base }) {
    if (code === OK) GameData.FamilyProxy.addListPage(base.map(familyInfoOf));
  },

  s2c_family_search_like_ret({ code = OK, base }) {
    if (code === OK) GameData.FamilyProxy.addSearchPage(base.map(familyInfoOf));
  },

  s2c_create_family_ret({ code = OK, family_id = 0 }) {
    if (code === OK) GameData.FamilyProxy.setFamilyID(family_id);
  },

  // Whatever the result, the application is gone.
  s2c_cancel_apply_family_ret: ({ family_id = 0 }) => GameData.FamilyProxy.forgetApplication(family_id),

  s2c_syn_family_attribute(attributes) {
    const { FamilyProxy, DonateProxy, ItemProxy } = GameData;
    const applied = attributes.apply_info.map(familyInfoOf);
    const { family_id = 0 } = attributes;
    // The player was accepted, or has founded a family and lost the reply with the line.
    if (family_id && !FamilyProxy.myFamilyID && UIManager.isGameReady) UIManager.showToast('您已加入家族');
    FamilyProxy.setFamilyID(family_id);
    ItemProxy.setItem(SystemID.FamilyContribution, attributes.activity ?? 0);
    FamilyProxy.onThisFamilyActiveDegree = attributes.family_activity ?? 0;
    for (const family of applied) FamilyProxy.familyInfoDic.set(family.id, family);
    FamilyProxy.applyFamilyIDs = applied.map(({ id }) => id);
    FamilyProxy.leaveTime = attributes.exit_time ?? 0;
    FamilyProxy.familyInfo.joinTime = attributes.join_time ?? 0;
    DonateProxy.donateCount = attributes.donate_count ?? 0;
    DonateProxy.claimedBoxes = new Set(attributes.got_progress);
  },

  s2c_exit_family_ret({ code = OK }) {
    if (code === OK) GameData.FamilyProxy.setFamilyID(0);
  },

  s2c_syn_kick_info({ type = FamilyKickType.Dissolved }) {
    const toast = KICK_TOASTS[type];
    if (toast) UIManager.showToast(toast);
    if (type === FamilyKickType.Left) GameData.FamilyProxy.leaveTime = GameData.getNowTime();
    GameData.FamilyProxy.setFamilyID(0);
  },

  FamilyChanged: () => GameData.DonateProxy.forgetFamily(),
};

const management: Commands = {
  s2c_family_info_ret(record) {
    const { FamilyProxy } = GameData;
    if ((record.code ?? OK) !== OK || record.id !== FamilyProxy.myFamilyID) return;
    FamilyProxy.familyInfo.initByData(record);
    FamilyProxy.destroyTime = record.destroy_time ?? 0;
    if (isManager(FamilyProxy.getMyType())) SocketManager.sendMsg('c2s_family_apply_info_req');
    else FamilyProxy.setApplicants([]);
  },

  sync_chat_content_req({ content: line }) {
    GameData.FamilyProxy.eventFlag = 0;
    if (MEMBER_EVENTS.includes(decodeEventLine(line?.content ?? '').eventID)) GameData.FamilyProxy.requestFamilyInfo();
  },

  s2c_family_history_ret({ code = OK, data }) {
    if (code === OK) GameData.FamilyProxy.addHistory(data);
  },

  s2c_family_dungeon_history_ret: ({ info }) => GameData.FamilyProxy.addHistory(info),

  s2c_family_apply_info_ret({ code = OK, player: applicants }) {
    if (code !== OK) return;
    for (const each of applicants) GameData.FriendProxy.getOrCreatePlayer(each.player_id ?? 0).initBasicData(each);
    GameData.FamilyProxy.setApplicants(applicants.map(({ player_id = 0 }) => player_id));
  },

  // Whatever the result, the applicant leaves the list.
  s2c_family_apply_confirm_ret({ code = OK, player_id = 0, res = FamilyApplyAnswer.Accept }) {
    const { FamilyProxy } = GameData;
    if (code === OK && res === FamilyApplyAnswer.Accept) {
      FamilyProxy.familyInfo.members.set(player_id, { type: FamilyMemberType.Normal, activeDegree: 0 });
    }
    FamilyProxy.setApplicants(FamilyProxy.applyPlayers.filter(id => !samePlayer(id, player_id)));
  },

  s2c_kick_from_family_ret({ code = OK, player_id = 0 }) {
    if (code === OK) GameData.FamilyProxy.familyInfo.members.remove(player_id);
  },

  s2c_family_set_member_type_ret({ code = OK, player_id = 0, type }) {
    const member = GameData.FamilyProxy.familyInfo.members.get(player_id);
    if (code === OK && member) member.type = type as FamilyMemberType;
  },

  s2c_destroy_family_ret({ code = OK }) {
    if (code !== OK) return;
    GameData.FamilyProxy.destroyTime = GameData.getNowTime() + GameData.tables.family.cancelDissolutionTime;
  },

  s2c_cancel_destroy_family_ret({ code = OK }) {
    if (code === OK) GameData.FamilyProxy.destroyTime = 0;
  },

  s2c_syn_destroy_time({ time = 0 }) {
    GameData.FamilyProxy.destroyTime = time;
  },
};

const donations: Commands = {
  s2c_family_donate_ret({ code = OK, type = 0, is_crit = false }) {
    if (code !== OK) return;
    const { DonateProxy, FamilyProxy, ItemProxy, ReminderProxy, UserProxy, tables } = GameData;
    const donation = { name: UserProxy.userInfo.name, type, isCrit: is_crit, time: GameData.getNowTime() };
    const { contribution, personalContribution } = donationGain(tables, donation);
    DonateProxy.donateCount++;
    DonateProxy.donateInfos = [...DonateProxy.donateInfos, donation];
    FamilyProxy.familyInfo.activeDegree += contribution;
    ItemProxy.setItem(SystemID.FamilyContribution, FamilyProxy.activeDegree + personalContribution);
    ReminderProxy.changeValue('PersonalContribution');
    ReminderProxy.changeValue('FamilyContribution');
  },

  s2c_family_donate_info_ret({ code = OK, info }) {
    if (code !== OK) return;
    GameData.DonateProxy.donateInfos = info.map(({ name = '', type = 0, is_crit: isCrit = false, time = 0 }) => ({
      name,
      type,
      isCrit,
      time,
    }));
    GameData.ReminderProxy.changeValue('FamilyContribution');
  },

  s2c_get_donate_progress_reward_ret({ code = OK, progress = 0 }) {
    if (code !== OK) return;
    GameData.DonateProxy.claimedBoxes.add(progress);
    GameData.ItemProxy.push(GameData.DonateProxy.getReward(progress));
  },
};

const shop: Commands = {
  s2c_family_shop_info_ret({ code = OK, shop_id, last_refresh = 0 }) {
    if (code === OK) GameData.FamilyShopProxy.setRandomList(shop_id, last_refresh);
  },

  s2c_family_buy_info_ret({ code = OK, fixed_info, refresh_info }) {
    if (code !== OK) return;
    const { buyInfoDic } = GameData.FamilyShopProxy;
    const counts = (list: typeof fixed_info) => new Map(list.map(({ index = 0, count = 0 }) => [index, count]));
    buyInfoDic[FamilyShopType.Static] = counts(fixed_info);
    buyInfoDic[FamilyShopType.Random] = counts(refresh_info);
  },

  s2c_family_shop_buy_ret({ code = OK, buy_type = FamilyShopType.Static, index = 0 }) {
    if (code !== OK) return;
    const { FamilyShopProxy, ItemProxy } = GameData;
    const type = buy_type as FamilyShopType;
    const counts = FamilyShopProxy.buyInfoDic[type];
    counts.set(index, (counts.get(index) ?? 0) + 1);
    const goods = FamilyShopProxy.getOffer(type, index)?.goods;
    if (!goods) return;
    ItemProxy.push([goods.item]);
    ItemProxy.delItem(SystemID.FamilyContribution, goods.costNumber);
  },
};

export const commands: Commands = { ...joining, ...management, ...donations, ...shop };
