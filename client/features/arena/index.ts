// The arena ladder.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { itemOf } from '../../model/rewards.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getUIEffectSkeleton } from '../../ui/res/paths.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { RaceProxy } from './RaceProxy.ts';
import { RaceRankRewardView } from './RaceRankRewardView.ts';
import { RaceView, RaceViewMediator } from './RaceView.ts';

export const arena: Feature = {
  screens: [
    {
      view: RaceView,
      mediator: RaceViewMediator,
      isFullScreen: true,
      effect: 'static',
      sound: true,
      resources: ['res/atlas/res/rankingicon.atlas', ResManifest.qualityLightAtlas],
    },
    { view: RaceRankRewardView, layer: 'alertLayer', resources: [getUIEffectSkeleton('victory')] },
  ],
  proxies: [RaceProxy],
  commands: {
    s2c_syn_arena_rank_info: ladder => GameData.RaceProxy.setLadder(ladder),
    s2c_syn_arena_info: ({ times = 0, total_times = 0 }) => GameData.RaceProxy.setTimes(times, total_times),
    s2c_arena_buy_times_ret({ result }) {
      if (!result) GameData.RaceProxy.totalTimes++;
    },
    s2c_arena_fight_ret({ result }) {
      if (result === MSG_ERROR_CODE.eEC_Arena_PlayerChanged)
        UIManager.showToast('敌人已经被击败啦！并重新刷新挑战列表。');
    },
    s2c_arena_win_reward({ reward }) {
      GameData.RaceProxy.reward.push(...reward.map(itemOf));
    },
    s2c_arena_rank_reward({ reward }) {
      const { RaceProxy } = GameData;
      RaceProxy.rewardedSite = RaceProxy.site;
      RaceProxy.upRankingReward.push(...reward.map(itemOf));
    },
  },
};
