// The ranking boards: of the whole server, of the player's friends, and of the dungeons.
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { RankingProxy } from './RankingProxy.ts';
import { RankingView, RankingViewMediator } from './RankingView.ts';

export const ranking: Feature = {
  screens: [{ view: RankingView, mediator: RankingViewMediator, sound: true }],
  proxies: [RankingProxy],
  commands: {
    s2c_get_rank_info_response: reply => GameData.RankingProxy.getRanking(reply.rank_type).initInfo(reply),
    s2c_get_rank_list_response: reply => GameData.RankingProxy.getRanking(reply.rank_type).initByData(reply),
  },
};
