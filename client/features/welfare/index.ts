import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { ActivityView } from './ActivityView.ts';
import { FortuneProxy } from './FortuneProxy.ts';
import { MainTaskProxy } from './MainTaskProxy.ts';
import { TaskProxy } from './TaskProxy.ts';

export const welfare: Feature = {
  screens: [
    { view: ActivityView, effect: 'static', isFullScreen: true, resources: ['res/atlas/res/mainactivitymenu.atlas'] },
  ],
  proxies: [FortuneProxy, TaskProxy, MainTaskProxy],
  commands: {
    s2c_main_quest_data_notify: quest => GameData.MainTaskProxy.updateTask(quest),
    s2c_get_main_quest_reward_response({ result, main_quest_id = 0 }) {
      const quest = GameData.tables.main_quest.quests.get(main_quest_id);
      if (result === MSG_ERROR_CODE.eEC_Sucess && quest) GameData.ItemProxy.push(quest.rewards);
    },
  },
};
