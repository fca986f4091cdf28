// Handlers for the server's messages about the player, items and heroes.
import { MSG_ERROR_CODE } from '../../common/result.ts';
import { breakGain } from '../../common/rules/statistics.ts';
import { daysBetween } from '../../common/time.ts';
import type { Commands } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { GameTool, SDKType } from '../app/GameTool.ts';
import { EnumCoreNotify } from '../app/notifications.ts';
import { SocketManager } from '../net/SocketManager.ts';
import { UIManager } from '../ui/UIManager.ts';
import { showGain } from './gains.ts';
import { HeroInfo } from './HeroInfo.ts';

const OK = MSG_ERROR_CODE.eEC_Sucess;

/** Sets an item's total from the server, which may not know of the latest level-ups yet. */
const setTotal = (id = 0, total = 0) => GameData.StepProxy.setTotal(id, total);

export const commands: Commands = {
  s2c_player_attribute_notify({ name, figure_url, rename_count = 0, vitality_buy_time = 0, ...attributes }) {
    const { userInfo } = GameData.UserProxy;
    const oldName = userInfo.name;
    GameData.RenameProxy.recount = rename_count;
    // A platform's player keeps the platform's name until the first rename.
    if (name && (rename_count || GameTool.SDK_TYPE === SDKType.None)) userInfo.name = name;
    if (figure_url) userInfo.avatar = figure_url;
    userInfo.lv = attributes.lv ?? 1;
    userInfo.exp = attributes.exp ?? 0;
    userInfo.gold = attributes.gold ?? 0;
    userInfo.money = attributes.money ?? 0;
    userInfo.vitality = attributes.vitality ?? 0;
    userInfo.vitalityChangeTime = attributes.vitality_change_time ?? 0;
    userInfo.allowPK = attributes.allow_pvp ?? 0;
    userInfo.createTime = attributes.create_time ?? 0;
    userInfo.buyTime = vitality_buy_time;
    const isToday = daysBetween(vitality_buy_time, GameData.getNowTime()) === 0;
    userInfo.buyTimes = isToday ? (attributes.vitality_buy_times ?? 0) : 0;
    // A lost line may have taken the reply to a rename along.
    if (userInfo.name !== oldName) GameData.facade.sendNotification(EnumCoreNotify.NicknameChanged);
  },

  s2c_update_player_attribute_notify: ({ type, value }) => setTotal(type, value),

  s2c_player_item_notify({ data }) {
    for (const { id, count } of data) setTotal(id, count);
  },
  s2c_add_player_item_notify: ({ id, count }) => setTotal(id, count),
  s2c_del_player_item_notify: ({ id, count }) => setTotal(id, count),

  s2c_player_rename_ret({ result, name }) {
    if (result !== OK || !name) return;
    GameData.UserProxy.userInfo.name = name;
    GameData.RenameProxy.recount++;
    GameData.facade.sendNotification(EnumCoreNotify.NicknameChanged);
  },

  s2c_hero_list_notify: ({ hero: heroes }) => GameData.RoleProxy.initHeroes(heroes),
  s2c_hero_data_modified: ({ hero = {} }) => GameData.RoleProxy.updateHero(hero),

  s2c_active_player_hero_notify({ id = 0, star, is_repeated }) {
    if (is_repeated) GameData.ItemProxy.repeatHeroArr.push(id);
    else GameData.RoleProxy.addHero(new HeroInfo(id, 1, star));
    GameData.BattleArrayProxy.checkBattleArray(id);
  },

  /** A refused level-up leaves the client ahead of the server, so reconnect to reload the true state. */
  s2c_hero_level_up_response({ result }) {
    if (result !== OK) SocketManager.onSocketClose();
  },

  s2c_hero_star_up_response({ result, id = 0, star = 0 }) {
    if (result !== OK) return;
    UIManager.startup('UpgradeSuccessView', { id, oldValue: star - 1, newValue: star });
    GameData.ReminderProxy.changeValue('HERO_STAR');
  },

  s2c_hero_break_up_response({ result, id = 0, break_step = 0 }) {
    if (result === OK) showGain(breakGain(GameData.tables, id, break_step));
  },

  s2c_hero_fetter_data_notify({ resonate_lev = 0, support_hero }) {
    GameData.HeroFetterProxy.resonateLv = resonate_lev;
    GameData.BattleArrayProxy.assistants = new Map(
      support_hero.map(({ site_id = 0, hero_id = 0 }) => [site_id, hero_id]),
    );
  },

  s2c_hero_resonate_lev_upgrade_response({ result }) {
    if (result === OK) GameData.HeroFetterProxy.resonateLv++;
  },

  c2s_given_player_data_ret({ result, player_info }) {
    if (result === OK && player_info?.player_id) {
      GameData.FriendProxy.getOrCreatePlayer(player_info.player_id).initBasicData(player_info);
    }
  },

  PLAYER_LEVEL_UP() {
    const isBusy = GameData.AdventureProxy.isAdventuring || GameData.BattleFieldProxy.hasBattle;
    if (!isBusy) UIManager.showPlayerLevelUp();
  },

  /** A hidden page may never come back, so send the queued level-ups now. */
  EnterBackground: () => GameData.StepProxy.send(),
};
