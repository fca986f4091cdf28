// Applies the server's dungeon messages to the model. They run before the screens that redraw on the same messages.
import { BattleType, DungeonType } from '../../../common/enums/battle.ts';
import type { s2c_play_dungeon_ret } from '../../../common/messages.ts';
import { PlayType } from '../../../common/rules/dungeon.ts';
import { isExpedition } from '../../../common/rules/expedition.ts';
import { sumItems } from '../../../common/rules/items.ts';
import type { Commands } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { itemOf } from '../../model/rewards.ts';

function applyPlay({ type = 0, level = 0, item, play_type, play_times = 1 }: s2c_play_dungeon_ret): void {
  const { DungeonProxy, BattleFieldProxy, ReminderProxy } = GameData;
  DungeonProxy.reward = sumItems(item.map(itemOf)).filter(({ id }) => id > 0);

  const isSweep = play_type === PlayType.Sweep;
  if (type === DungeonType.ELITE) {
    const plays = DungeonProxy.getCheckPointTimes(level, type) + (isSweep ? play_times : 1);
    DungeonProxy.status.get(type)!.checkPointTimes.set(level, plays);
  }
  const isWonFight = BattleFieldProxy.battleType === BattleType.COPY && BattleFieldProxy.battleInfo.isWin;
  // A sweep counts once for its kind, however many plays it has. An expedition counts its runs instead.
  if ((isSweep || isWonFight) && !isExpedition(type)) DungeonProxy.times.set(type, DungeonProxy.getUsedTimes(type) + 1);

  if (isSweep) BattleFieldProxy.showSweepResult();
  ReminderProxy.changeValue('Dungeon');
}

export const commands: Commands = {
  s2c_play_dungeon_ret(reply) {
    if (!reply.code) applyPlay(reply);
    GameData.ReminderProxy.changeValue('ActivityDungeon');
  },

  s2c_update_dungeon_info({ dungeon }) {
    for (const report of dungeon) GameData.DungeonProxy.status.get(report.type ?? 0)?.initByData(report);
  },

  s2c_syn_dungeon_times({ data, lev_times }) {
    const { DungeonProxy, ReminderProxy } = GameData;
    DungeonProxy.clearTimes();
    for (const { type = 0, times = 0 } of data) DungeonProxy.times.set(type, times);
    for (const { type = 0, lev = 0, times } of lev_times) {
      if (times) DungeonProxy.status.get(type)?.checkPointTimes.set(lev, times);
    }
    DungeonProxy.status.get(DungeonType.DRAEM)!.rewindToCounts();
    ReminderProxy.changeValue('ActivityDungeon');
  },

  s2c_get_dungeon_star_reward_ret({ code, type = 0, chapter = 0, star = 0 }) {
    if (code) return;
    const { DungeonProxy, ItemProxy } = GameData;
    DungeonProxy.status.get(type)?.addClaimed(chapter, [star]);
    const rewards = DungeonProxy.getChapter(chapter, type)?.reward.get(star);
    if (rewards) ItemProxy.push(rewards);
  },
};
