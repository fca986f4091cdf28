// The dessert shop, which earns gold and food by the hour, and the board of villains.

import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { COIN_ATLAS } from '../../ui/common/coins.ts';
import { VillainProxy } from './VillainProxy.ts';
import { VillainView, VillainViewMediator } from './VillainView.ts';
import { WorkProxy } from './WorkProxy.ts';
import { WorkView, WorkViewMediator } from './WorkView.ts';

export const work: Feature = {
  screens: [
    { view: WorkView, mediator: WorkViewMediator, resources: [COIN_ATLAS] },
    { view: VillainView, mediator: VillainViewMediator, effect: 'slideTop' },
  ],
  proxies: [WorkProxy, VillainProxy],
  commands: {
    s2c_work_data_response: data => GameData.WorkProxy.initByData(data),
    s2c_work_collect_reward_response({ result }) {
      if (result === MSG_ERROR_CODE.eEC_Sucess) GameData.WorkProxy.collected();
    },
  },
};
