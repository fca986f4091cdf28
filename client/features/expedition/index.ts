import { DungeonType } from '../../../common/enums/battle.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { DreamLandProxy } from './DreamLandProxy.ts';
import { PlanetAdventureProxy } from './PlanetAdventureProxy.ts';

export const expedition: Feature = {
  proxies: [DreamLandProxy, PlanetAdventureProxy],
  commands: {
    s2c_dungeon_refresh_info_ret({ type, count: times = 0, buy_times: buyTimes = 0 }) {
      const { DreamLandProxy, PlanetAdventureProxy } = GameData;
      Object.assign(type === DungeonType.DRAEM ? DreamLandProxy : PlanetAdventureProxy, { times, buyTimes });
      GameData.ReminderProxy.changeValue('ActivityDungeon');
    },
  },
};
