// The chapter map with its normal and elite dungeons, and the hub of the daily dungeons.
import { DungeonType } from '../../../common/enums/battle.ts';
import { checkpointsOf } from '../../../common/rules/dungeon.ts';
import type { CheckPointInfo } from '../../../common/tables/dungeon.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getDungeonCheckPointBG } from '../../ui/res/paths.ts';
import { ActivityDungeonView, ActivityDungeonViewMediator } from './ActivityDungeonView.ts';
import { CheckPointView, CheckPointViewMediator } from './CheckPointView.ts';
import { commands } from './commands.ts';
import { DailyDungeonViewMediator, EquipDungeonView, SoulDungeonView } from './DailyDungeonView.ts';
import { DungeonProxy } from './DungeonProxy.ts';
import { DungeonRewardView, DungeonRewardViewMediator } from './DungeonRewardView.ts';
import { DungeonView, DungeonViewMediator } from './DungeonView.ts';
import { PlanetMapView, PlanetMapViewMediator } from './PlanetMapView.ts';

const picturesOf = (checkpoints: Iterable<CheckPointInfo>) => [
  ...new Set(Array.from(checkpoints, ({ icon }) => getDungeonCheckPointBG(icon))),
];

const picturesOfKind = (type: DungeonType) => () =>
  picturesOf(GameData.DungeonProxy.getDungeonInfo(type).checkPoint.values());

function picturesOfChapter(): string[] {
  const { DungeonProxy: model } = GameData;
  return picturesOf(checkpointsOf(model.getDungeonInfo(model.getDungeonType(model.detailLV)), model.detailLV));
}

const daily = { mediator: DailyDungeonViewMediator, sound: true };

export const dungeon: Feature = {
  screens: [
    {
      view: PlanetMapView,
      mediator: PlanetMapViewMediator,
      layer: 'adventureLayer',
      isFullScreen: true,
      effect: 'static',
      loading: 'SwitchSceneLoadingView',
      resources: ['res/atlas/res/planetmap/route.atlas', ResManifest.boxCanRewardAni],
    },
    { view: DungeonView, mediator: DungeonViewMediator, sound: true, resources: picturesOfChapter },
    { view: CheckPointView, mediator: CheckPointViewMediator, sound: true },
    { view: DungeonRewardView, mediator: DungeonRewardViewMediator, sound: true },
    {
      view: ActivityDungeonView,
      mediator: ActivityDungeonViewMediator,
      sound: true,
      resources: ['res/atlas/res/activitydungeon.atlas'],
    },
    { view: EquipDungeonView, ...daily, resources: picturesOfKind(DungeonType.EQUIP) },
    { view: SoulDungeonView, ...daily, resources: picturesOfKind(DungeonType.SOUL) },
  ],
  proxies: [DungeonProxy],
  commands,
};
