import { SystemID } from '../../../common/ids.ts';
import { createPlayerId } from '../../../common/player-id.ts';
import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';

/** Shows the ladder as the holder of the second place sees it, with the free challenges used up. */
function standNearTheTop(): void {
  const { RaceProxy } = GameData;
  const guards = [0, 2, 3, 4].map(rank => ({ rank, id: rank + 1, hero: [] }));
  const widest = { rank: 5, id: createPlayerId(1, 999), name: 'W'.repeat(12), combat: 98_765, hero: [{ id: 901005 }] };
  RaceProxy.setLadder({ rank: 1, data: [...guards, widest] });
  RaceProxy.setTimes(5, 5);
}

const dropAndRaiseRewards: Step = async ({ tap, wait }) => {
  await tap('RaceView', 'btn_rewardList');
  await wait(600);
  await tap('RaceView', 'box_list.btn_back');
};

export const gallery: Gallery = {
  screens: {
    RaceView: [
      {},
      { name: 'rewards', act: ({ tap }) => tap('RaceView', 'btn_rewardList') },
      { name: 'top', before: standNearTheTop, act: dropAndRaiseRewards },
    ],
    RaceRankRewardView: {
      before() {
        Object.assign(GameData.RaceProxy, { oldSite: 5001, rewardedSite: 2901 });
        GameData.RaceProxy.upRankingReward.push({ id: SystemID.MONEY, amount: 21 });
      },
    },
  },
};
