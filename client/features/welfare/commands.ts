// The handlers of the server's messages about sign-in, tasks, quests, targets, level gifts and the fortune cat.
import { LEVEL_GIFT_CLAIMED, TaskStatus } from '../../../common/enums/welfare.ts';
import type { Commands } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';

/**
 * Each handler passes the message on to a proxy, and screens redraw through their own mediators. A
 * result of 0 or none at all means success. Fields may be absent, hence the defaults in the
 * parameters.
 */
export const commands: Commands = {
  s2c_daily_sign_data_notify: calendar => GameData.SignInProxy.initByData(calendar),
  // The response carries no counters that are used here, so signIn works out the new ones itself.
  s2c_daily_sign_response({ result }) {
    if (!result) GameData.SignInProxy.signIn();
  },

  // Updates the tasks in the message one by one; a task that is not in it keeps its state.
  s2c_quest_list_notify({ data = [] }) {
    for (const task of data) GameData.TaskProxy.updateTask(task);
  },
  s2c_quest_data_notify({ data }) {
    if (data) GameData.TaskProxy.updateTask(data);
  },
  s2c_get_quest_reward_response({ result, id = 0 }) {
    if (!result) GameData.TaskProxy.rewarded(id);
  },

  s2c_main_quest_data_notify: quest => GameData.MainTaskProxy.updateTask(quest),
  // Shows the rewards and leaves the quest's state alone, which changes through
  // s2c_main_quest_data_notify. An id that the table does not know is ignored.
  s2c_get_main_quest_reward_response({ result, main_quest_id = 0 }) {
    const quest = GameData.tables.main_quest.quests.get(main_quest_id);
    if (!result && quest) GameData.ItemProxy.push(quest.rewards);
  },

  s2c_seven_day_quest_list_notify({ data = [] }) {
    for (const target of data) GameData.ServerOpenTargetProxy.updateData(target);
  },
  s2c_seven_day_quest_data_notify({ data }) {
    if (data) GameData.ServerOpenTargetProxy.updateData(data);
  },
  // The target is looked up first, since the message brings just its id, while the rewards and the
  // other fields come from the proxy. The copy changes the status and keeps the rest, such as the
  // progress.
  s2c_get_seven_day_quest_reward_response({ result, quest_id = 0 }) {
    const { ServerOpenTargetProxy, ItemProxy } = GameData;
    const target = ServerOpenTargetProxy.getTargetInfo(quest_id);
    if (result || !target) return;
    ServerOpenTargetProxy.updateData({ ...target, status: TaskStatus.Rewarded });
    ItemProxy.push(target.rewards);
    ItemProxy.checkRepeat();
  },
  // Only a status of 1 counts as bought. Another value, or none, sets the goods back to not
  // bought.
  s2c_seven_day_shop_status_notify({ status: goods = [] }) {
    for (const { id = 0, status } of goods) GameData.ServerOpenTargetProxy.setBought(id, status === 1);
  },
  // Marks the goods as bought at once, without waiting for a status message.
  s2c_seven_day_shop_buy_response({ result, id = 0 }) {
    const { ServerOpenTargetProxy, ItemProxy } = GameData;
    const goods = ServerOpenTargetProxy.getHalfShopInfo(id);
    if (result || !goods) return;
    ServerOpenTargetProxy.setBought(id, true);
    ItemProxy.push([goods.item]);
    ItemProxy.checkRepeat();
  },

  s2c_fortune_data_notify: ({ draw_count = 0 }) => GameData.FortuneProxy.setDrawCount(draw_count),
  s2c_fortune_draw_response({ result, crit_mul = 0 }) {
    if (!result) GameData.FortuneProxy.drawn(crit_mul);
  },

  s2c_level_gift_get_status_notify({ status: gifts = [] }) {
    for (const { level = 0, status = 0 } of gifts) GameData.LevelGiftProxy.setStatus(level, status);
  },
  // The level is the key both in the gift table and in the proxy. An unknown level changes nothing
  // and shows nothing.
  s2c_get_level_gift_response({ result, level = 0 }) {
    const gift = GameData.tables.level_gift.gifts.get(level);
    if (result || !gift) return;
    GameData.LevelGiftProxy.setStatus(level, LEVEL_GIFT_CLAIMED);
    GameData.ItemProxy.push(gift.rewards);
  },
};
