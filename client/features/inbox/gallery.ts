import { SystemID } from '../../../common/ids.ts';
import type { Gallery } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';

export const gallery: Gallery = {
  screens: {
    PushView: [
      {
        name: 'question',
        open: () =>
          GameData.MessageProxy.addPushQuestion(
            '您跟{0,color=#297db5,}惺惺相惜，是否要添加其为好友？',
            ['小橘'],
            () => {},
          ),
      },
      {
        name: 'raid',
        open: () =>
          GameData.MessageProxy.addPushMsg(2015, null, [
            '爱吃鱼的大橘猫',
            '睡不醒的小狸花',
            128000,
            SystemID.GOLD,
            64000,
            SystemID.FOOD,
          ]),
      },
    ],
  },
};
