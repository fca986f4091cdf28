// The home of a player who is some weeks into the game, without a server.
import { GameData } from '../../client/app/GameData.ts';
import { stage } from '../../client/engine/display/stage.ts';
import { UIManager } from '../../client/ui/UIManager.ts';
import type { Messages } from '../../common/messages.ts';
import { startSimulatedGame } from './simulated.ts';

/** Handles a message as if the server had sent it. */
function receive<N extends keyof Messages>(name: N, fields: Messages[N]): void {
  // The compiler cannot match the generic fields to the name here, so the cast drops the check;
  // callers are still checked by the signature.
  GameData.facade.sendNotification(name, fields as never);
}

await startSimulatedGame();
const { userInfo } = GameData.UserProxy;
// Must follow startSimulatedGame, which sets a name of its own that this replaces.
Object.assign(userInfo, { id: 7, name: '汤圆队长', lv: 28, exp: 2170, gold: 123_456, money: 3280, vitality: 86 });
const now = Date.now();
receive('s2c_recharge_record_notify', { goods_id: [], total_recharge: 10_000 });
receive('s2c_work_data_response', { slave: [], work_reward: [], work_begin_time: 0 });
receive('s2c_welfare_item_data_notify', {
  welfare_item: [
    { pos: 1, type: 1 },
    { pos: 2, type: 2 },
  ],
});
// The content is itself JSON text, an array of two strings, and not the bare words.
receive('s2c_chat_history_notify', {
  channel: 0,
  record: [{ player_id: 8, name: '小鱼干', content: JSON.stringify(['0', '今晚一起炮轰星球喵~']), create_time: now }],
});
receive('s2c_main_quest_data_notify', { main_quest_id: 200001, main_quest_progress: 4, main_quest_status: 1 });
// Started last, so that the player's data and the messages above are already handled when the view
// opens.
UIManager.startup('MainView');
Object.assign(globalThis, { UIManager, GameData, stage, receive });
