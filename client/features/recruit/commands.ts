// The server's messages about draws. A refused request changes nothing here.

import { getSystemType } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { afterClaim, afterLimitDraw, Pool } from '../../../common/rules/recruit.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import type { Commands } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { GetItemType, itemOf, ShowItemType } from '../../model/rewards.ts';
import { UIManager } from '../../ui/UIManager.ts';

const OK = MSG_ERROR_CODE.eEC_Sucess;

function reveal(type: number, prizes: readonly ItemInfo[]): void {
  const [first] = prizes;
  if (!first) return;
  if (type === Pool.Ocean) UIManager.startup('DrawSuccessView');
  else if (getSystemType(first.id) === 'HERO') UIManager.startup('ShowHeroView', { id: first.id, isDrawn: true });
  else GameData.ItemProxy.push([first], { type: GetItemType.gold, gold: GameData.DrawProxy.getPool(type).give_money });
}

export const commands: Commands = {
  s2c_draw_ret({ code = OK, type = 0, data }) {
    if (code !== OK) return;
    const { DrawProxy } = GameData;
    DrawProxy.curResult = data.map(({ id = 0, count = 0 }) => ({ id, amount: count }));
    DrawProxy.countDraw(type);
    reveal(type, DrawProxy.curResult);
  },

  s2c_sync_draw_info({ times, free_time }) {
    const { DrawProxy, ReminderProxy } = GameData;
    for (const { type = 0, times: count = 0 } of times) DrawProxy.times.set(type, count);
    for (const { type = 0, pre_time = 0, free_count = 0 } of free_time) {
      DrawProxy.freeDraws.set(type, { time: pre_time, count: free_count });
    }
    ReminderProxy.changeValue('DrawCard');
  },

  s2c_sync_ssr_draw_info({ round = 0, progress = 0, draw_count = 0, last_free_time = 0, reward_got }) {
    GameTool.log('LimitDrawInfoNotifyCommand excute');
    const claimed = [...reward_got];
    GameData.LimitDrawProxy.update({ round, progress, drawTimes: draw_count, lastFreeTime: last_free_time, claimed });
  },

  s2c_ssr_draw_ret({ code = OK, index = 0, items }) {
    if (code !== OK) return;
    const { LimitDrawProxy: model, ItemProxy, tables } = GameData;
    model.update(afterLimitDraw(tables, model.state, model.isfree() ? GameData.getNowTime() : undefined));
    const prizes = items.map(itemOf);
    ItemProxy.push(prizes, { showItemType: ShowItemType.LimitDraw, heroIndex: index + 1 });
  },

  s2c_ssr_draw_got_reward_ret({ code = OK, index = 0, progress = 0 }) {
    if (code !== OK) return;
    const { LimitDrawProxy: model, ItemProxy } = GameData;
    const hero = model.GetHeroMessage(index + 1);
    const pieces = hero.progress.get(progress)!;
    model.update(afterClaim(model.state, hero, progress));
    ItemProxy.setItem(pieces.id, ItemProxy.getItemCount(pieces.id) + pieces.amount);
    ItemProxy.push([pieces]);
    ItemProxy.checkRepeat();
  },
};
