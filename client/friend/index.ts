import type { friend_info } from '../../common/messages.ts';
import type { PlayerId } from '../../common/player-id.ts';
import { MSG_ERROR_CODE } from '../../common/result.ts';
import type { Feature } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { FriendProxy } from './FriendProxy.ts';

const playerOf = (id: PlayerId = 0) => GameData.FriendProxy.getOrCreatePlayer(id);

function takeOver({ info }: { readonly info: readonly friend_info[] }): void {
  for (const data of info) playerOf(data.player_id).initFriendData(data);
}

export const friend: Feature = {
  proxies: [FriendProxy],
  commands: {
    s2c_normal_friends_info_ret: takeOver,
    s2c_enemy_info_ret: takeOver,
    s2c_player_details_ret(details) {
      if (details.result === MSG_ERROR_CODE.eEC_Sucess) playerOf(details.player_id).initDetailData(details);
    },
    s2c_get_player_home_data_response({ result, player_id }) {
      if (result === MSG_ERROR_CODE.eEC_Sucess) playerOf(player_id).initHomeData();
    },
    SocketReset() {
      for (const player of GameData.FriendProxy.playerInfoDic.values) player.stopWaiting();
    },
  },
};
