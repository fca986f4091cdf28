import type { Gallery } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** The fifth is an SSR, whose entrance interrupts the reveal. */
const TEN_HEROES = [901001, 902004, 901007, 901012, 903015, 901020, 902009, 901025, 901003, 902022];

export const gallery: Gallery = {
  player: { lv: 20, riches: false },
  setUp: ({ give }) => give(601004, 5),
  screens: {
    DrawView: [
      {},
      {
        name: 'countdown',
        before: () => void GameData.DrawProxy.freeDraws.set(2, { time: GameData.getNowTime(), count: 1 }),
      },
    ],
    DrawSuccessView: {
      open() {
        GameData.DrawProxy.curResult = TEN_HEROES.map(id => ({ id, amount: 1 }));
        UIManager.startup('DrawSuccessView');
      },
      act: ({ tap }) => tap('ShowHeroView', 'btn_confirm'),
      waitMs: 3000,
    },
    LimitDrawRewardView: {
      open: () => GameData.ItemProxy.push([{ id: 642001, amount: 3 }], { showItemType: 1, heroIndex: 1 }),
      waitMs: 4500,
    },
    LimitDrawView: [
      {},
      {
        name: 'chests',
        before() {
          const { LimitDrawProxy: model } = GameData;
          model.update({ ...model.state, progress: 600, claimed: [250], lastFreeTime: GameData.getNowTime() });
        },
        act: ({ tap }) => tap('LimitDrawView', 'btn_right'),
      },
    ],
    LimitDrawPreviewView: {
      params: { rewards: [{ id: 642001, amount: 5 }], rewarded: 1, progress: 250, heroIndex: 1 },
    },
  },
};
