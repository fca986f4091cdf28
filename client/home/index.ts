import { MSG_ERROR_CODE } from '../../common/result.ts';
import type { Feature } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { HomeView, HomeViewMediator } from './HomeView.ts';
import { WorkProxy } from './WorkProxy.ts';

export const home: Feature = {
  screens: [
    {
      view: HomeView,
      mediator: HomeViewMediator,
      layer: 'adventureLayer',
      isFullScreen: true,
      effect: 'static',
      loading: 'SwitchSceneLoadingView',
    },
  ],
  proxies: [WorkProxy],
  commands: {
    s2c_work_data_response: data => GameData.WorkProxy.initByData(data),
    s2c_work_collect_reward_response({ result }) {
      if (result === MSG_ERROR_CODE.eEC_Sucess) GameData.WorkProxy.collected();
    },
  },
};
