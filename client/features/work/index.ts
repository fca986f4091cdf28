// The dessert shop, which earns gold and food by the hour.

import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { WorkProxy } from './WorkProxy.ts';

export const work: Feature = {
  proxies: [WorkProxy],
  commands: {
    s2c_work_data_response: data => GameData.WorkProxy.initByData(data),
    s2c_work_collect_reward_response({ result }) {
      if (result === MSG_ERROR_CODE.eEC_Sucess) GameData.WorkProxy.collected();
    },
  },
};
