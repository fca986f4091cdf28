// Applies the server's mine messages to the model. They run before the screens that redraw on the same messages.
import type { Commands } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { UIManager } from '../../ui/UIManager.ts';

export const commands: Commands = {
  s2c_mine_info_notify: notice => GameData.GrabbingMineProxy.applyOwnMines(notice),

  s2c_mine_get_chapter_response: ({ mine }) => GameData.GrabbingMineProxy.applyPage(mine),

  s2c_mine_get_idle_response({ chapter_id }) {
    if (chapter_id) GameData.GrabbingMineProxy.findMinePosition = chapter_id;
    else UIManager.showToast('无空矿');
  },

  s2c_mine_occupy_response(reply) {
    if (reply.suc) GameData.GrabbingMineProxy.applyOccupied(reply);
  },

  s2c_mine_give_up_response(reply) {
    if (!reply.err_code) GameData.GrabbingMineProxy.applyGivenUp(reply);
  },

  s2c_mine_buy_extend_response(reply) {
    if (!reply.err_code) GameData.GrabbingMineProxy.applyExtended(reply);
  },

  s2c_mine_upgrade_science_response({ err_code }) {
    if (!err_code) GameData.GrabbingMineProxy.scienceLV++;
  },

  s2c_mine_get_enemy_list_response({ enemy_list }) {
    GameData.GrabbingMineProxy.enemyMessage = enemy_list;
  },

  s2c_mine_message_notify({ message }) {
    GameData.GrabbingMineProxy.history.push(...message);
  },
};
