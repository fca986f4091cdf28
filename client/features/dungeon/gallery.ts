import { DungeonType } from '../../../common/enums/battle.ts';
import { SystemID } from '../../../common/ids.ts';
import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import type { ActivityDungeonView } from './ActivityDungeonView.ts';

const { NORMAL, ELITE, EQUIP, SOUL } = DungeonType;

const inChapter =
  (id: number): Step =>
  () => {
    GameData.DungeonProxy.detailLV = id;
  };

export const gallery: Gallery = {
  player: { lv: 30, checkpointsWon: { [NORMAL]: 44, [ELITE]: 7, [EQUIP]: 3, [SOUL]: 5 } },
  screens: {
    ActivityDungeonView: [
      {},
      {
        name: 'end',
        act: ({ find }) => find<ActivityDungeonView>('ActivityDungeonView').list_dungeon.scrollTo(5),
      },
    ],
    EquipDungeonView: {},
    SoulDungeonView: { before: () => GameData.DungeonProxy.times.set(SOUL, 5), params: { findItemID: SystemID.SOUL } },
    DungeonView: [{ before: inChapter(105) }, { name: 'elite', before: inChapter(202) }],
    DungeonRewardView: { before: inChapter(202) },
    CheckPointView: [
      { params: { type: NORMAL, checkPointID: 45 } },
      { name: 'elite', params: { type: ELITE, checkPointID: 5 } },
    ],
    PlanetMapView: [{ waitMs: 2500 }, { name: 'newcomer', player: { lv: 1 }, tabs: false, waitMs: 2500 }],
  },
};
