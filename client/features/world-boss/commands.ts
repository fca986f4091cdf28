// Applies the server's world boss messages to the model. They run before the screens that redraw on the same messages.
import type { world_boss_treasure_record } from '../../../common/messages.ts';
import type { Commands } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { rememberBrief } from '../../model/RankingInfo.ts';
import { UIManager } from '../../ui/UIManager.ts';
import type { Shot, WorldBossTreasureRecordInfo } from './WorldBossProxy.ts';

const model = () => GameData.WorldBossProxy;

function readOpening(record: world_boss_treasure_record): WorldBossTreasureRecordInfo {
  const { time = 0, player_info, item_id = 0, item_num = 0 } = record;
  return { time, playerID: rememberBrief(player_info).id, prize: { id: item_id, amount: item_num } };
}

export const commands: Commands = {
  s2c_world_boss_data_response(data) {
    const boss = model();
    boss.isJoin = !!data.is_join;
    boss.usedRefreshTimes = data.reset_cd_times ?? 0;
    boss.lastFireTime = data.last_fire_time ?? 0;
    boss.prevFirePos = data.last_fire_pos ?? 0;
    boss.inspireTimes = new Map(data.inspire.map(({ type = 0, times }) => [type, times || 1]));
    boss.afterHit(() => {
      boss.leftTreasureOpenTimes = data.treasure_number ?? 0;
      boss.setPlanet(data.cur_boss_lev ?? 0);
    });
  },

  s2c_world_boss_join_response({ err_code }) {
    if (err_code) return;
    model().isJoin = true;
    model().leftTreasureOpenTimes = GameData.tables.world_boss.boxes.participate;
  },

  s2c_world_boss_fire_response({ err_code, damage = 0, kill_boss = false }, shot) {
    if (err_code || !shot) return;
    model().applyShot(shot as Shot, damage, kill_boss);
  },

  s2c_world_boss_inspire_response({ err_code, type = 0 }) {
    if (err_code) return;
    const { inspireTimes } = model();
    inspireTimes.set(type, (inspireTimes.get(type) ?? 0) + 1);
    UIManager.showToast('恭喜您，鼓舞成功！');
  },

  s2c_world_boss_reset_cooldown_response({ err_code }) {
    if (err_code) return;
    model().usedRefreshTimes++;
    model().lastFireTime = 0;
    model().checkCurrFirePos();
  },

  s2c_world_boss_open_treasure_response({ err_code, reward: { id = 0, amount = 0 } = {} }) {
    if (err_code) return;
    model().leftTreasureOpenTimes--;
    GameData.ItemProxy.push([{ id, amount }]);
  },

  s2c_world_boss_hp_remain_response({ hp_remain = 0 }) {
    const boss = model();
    boss.afterHit(() => {
      // While a planet makes way for the next one, this is the next one's.
      if (!boss.nextBossLevel) boss.curBossHPRemain = hp_remain;
    });
  },

  s2c_world_boss_dead_notify({ dead_boss_lev = 0, next_boss_lev = 0 }) {
    const boss = model();
    boss.afterHit(() => {
      boss.curBossHPRemain = 0;
      boss.currBossLevel = dead_boss_lev;
      boss.nextBossLevel = next_boss_lev;
      boss.needSwitchBoss = true;
      const { name } = GameData.tables.world_boss.boss.get(dead_boss_lev)!;
      if (UIManager.has('WorldBossView')) UIManager.showToast(`${name} 已被摧毁!`);
    });
  },

  s2c_world_boss_damage_rank_response({ rank_list, self_total_damage = 0 }) {
    const boss = model();
    boss.afterHit(() => {
      boss.damageRanks = rank_list
        .map(({ player_brief, rank_value = 0 }) => ({ id: rememberBrief(player_brief).id, damage: rank_value }))
        .sort((a, b) => b.damage - a.damage);
      boss.selfTotalDamage = self_total_damage;
    });
  },

  s2c_world_boss_treasure_reward_notify({ record = {} }) {
    model().treasureRewardRecords.push(readOpening(record));
  },

  c2s_world_boss_treasure_record_response({ records }) {
    model().treasureRewardRecords = records.map(readOpening);
  },
};
