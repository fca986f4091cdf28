// The entries of the daily-dungeon hub, from top to bottom.
import { DungeonType } from '../../../common/enums/battle.ts';
import type { GuideStep } from '../../../common/enums/guide.ts';
import { formatTime } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';

export interface HubEntry {
  readonly name: string;
  /** The name of its picture in "res/activitydungeon/". */
  readonly picture: string;
  /** The screen that a tap opens. The entry is locked for as long as that screen is. */
  readonly screen:
    | 'EquipDungeonView'
    | 'SoulDungeonView'
    | 'WorldBossView'
    | 'DreamLandView'
    | 'PlanetAdventureView'
    | 'GrabbingMineView';
  /** The kind of dungeon whose plays of today the entry counts. */
  readonly countedKind?: DungeonType;
  /** What the entry yields, or when it opens. */
  readonly note: () => string;
  /** The red dot shows while this is not 0. */
  readonly count: () => number;
  /** The tutorial's step that points at the entry. */
  readonly tutorialStep?: GuideStep;
}

export const HUB_ENTRIES: readonly HubEntry[] = [
  {
    name: '装 备 副 本',
    picture: 'zhuangbeifuben',
    screen: 'EquipDungeonView',
    countedKind: DungeonType.EQUIP,
    note: () => '产出：装备材料',
    count: () => GameData.ReminderProxy.getEquipDungeon(),
    tutorialStep: 'dailyDungeons.equip',
  },
  {
    name: '魂 魄 副 本',
    picture: 'yuanzheng',
    screen: 'SoulDungeonView',
    countedKind: DungeonType.SOUL,
    note: () => '产出：魂魄',
    count: () => GameData.ReminderProxy.getSoulDungeon(),
    tutorialStep: 'dailyDungeons.soul',
  },
  {
    name: '炮 轰 星 球',
    picture: 'shijieboss',
    screen: 'WorldBossView',
    note: () => formatTime(GameData.tables.world_boss.openTime, '每日hh:mm开启'),
    count: () => GameData.ReminderProxy.getWorldBoss(),
  },
  {
    name: '梦 境 寻 宝',
    picture: 'tongtianta',
    screen: 'DreamLandView',
    note: () => '产出：宝物材料',
    count: () => GameData.DreamLandProxy.hasTimes(),
  },
  {
    name: '星 球 探 险',
    picture: 'xingqiutanxian',
    screen: 'PlanetAdventureView',
    note: () => '产出：宠物材料',
    count: () => GameData.PlanetAdventureProxy.hasTimes(),
  },
  {
    name: '矿 产 争 夺',
    picture: 'kuanchanzhengduo',
    screen: 'GrabbingMineView',
    note: () => '产出：金币、猫粮',
    count: () => GameData.ReminderProxy.getGrabbingMine(),
  },
];
