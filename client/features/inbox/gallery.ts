import type { Gallery } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';

export const gallery: Gallery = {
  screens: {
    PushView: {
      open: () =>
        GameData.MessageProxy.addPushQuestion('您跟{0,color=#297db5,}惺惺相惜，加为好友吗？', ['小橘'], () => {}),
    },
  },
};
