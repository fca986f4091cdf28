import { RankingType } from '../../../common/enums/ranking.ts';
import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';

const showStaff: Step = ({ tap }) => tap('WorkView', 'btn_employee');

const hireStaff: Step = async ({ command }) => {
  for (const line of ['serve 1', 'employ 2', 'employ 3', 'employ 4']) await command(line);
};

/** The server keeps no villains, so the strongest players stand in for them. */
const listVillains: Step = async ({ until }) => {
  const { FriendProxy, RankingProxy, VillainProxy } = GameData;
  const strongest = RankingProxy.getRanking(RankingType.battleValue);
  strongest.load();
  await until(() => strongest.ranking.length);
  for (const [index, id] of strongest.ranking.entries()) {
    const villain = FriendProxy.getOrCreatePlayer(id);
    villain.vip = Math.max(0, 10 - 4 * index);
    villain.RankingValue.set(RankingType.Villain, 990 - 70 * index);
  }
  VillainProxy.villain.ranking = [...strongest.ranking];
};

export const gallery: Gallery = {
  screens: {
    WorkView: [
      {},
      { name: 'collect', act: ({ tap }) => tap('WorkView', 'btn_getreward'), waitMs: 1200 },
      { name: 'later', waitMs: 8000 },
      { name: 'no staff', act: showStaff },
      { name: 'staff', before: hireStaff, act: showStaff },
    ],
    VillainView: [{ name: 'empty' }, { before: listVillains }],
  },
};
