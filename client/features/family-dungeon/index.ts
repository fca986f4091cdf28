// The family dungeon: the chapter map, the guards that the members wear down together, the boxes and the rankings.
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { type Film, ResManifest } from '../../ui/res/manifest.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { commands } from './commands.ts';
import { FamilyActivityView, FamilyActivityViewMediator } from './FamilyActivityView.ts';
import { FamilyChapterView, FamilyChapterViewMediator } from './FamilyChapterView.ts';
import { FamilyCheckPointView, FamilyCheckPointViewMediator } from './FamilyCheckPointView.ts';
import { FamilyDungeonBattleView } from './FamilyDungeonBattleView.ts';
import { FamilyDungeonProxy } from './FamilyDungeonProxy.ts';
import { FamilyDungeonRankingView, FamilyDungeonRankingViewMediator } from './FamilyDungeonRankingView.ts';
import { FamilyDungeonRewardView, FamilyDungeonRewardViewMediator } from './FamilyDungeonRewardView.ts';
import { FamilyDungeonView, FamilyDungeonViewMediator, MAP_BACKGROUNDS } from './FamilyDungeonView.ts';

const atOnce = { effect: 'static', sound: true } as const;
const filesOf = (...films: Film[]) => films.flatMap(({ url, atlas }) => [url, atlas]);

/** The map needs a family, and the family's island beneath it. If the island is not open, the map follows once it is. */
function detourToIsland() {
  if (!GameData.FamilyProxy.myFamilyID) {
    UIManager.showToast('尚未加入家族');
    return false;
  }
  if (UIManager.has('FamilyView')) return undefined;
  return UIManager.startup('FamilyView', { openHandler: () => UIManager.startup('FamilyDungeonView') });
}

export const familyDungeon: Feature = {
  screens: [
    { view: FamilyActivityView, mediator: FamilyActivityViewMediator, effect: 'slide', sound: true },
    {
      view: FamilyDungeonView,
      mediator: FamilyDungeonViewMediator,
      ...atOnce,
      resources: [...MAP_BACKGROUNDS, ResManifest.boxCanRewardAni, ...filesOf(ResManifest.planetAdventureSwf)],
      detour: detourToIsland,
      // Opening the island again closes whatever lies above it.
      prepare: () => UIManager.startup('FamilyView'),
    },
    {
      view: FamilyChapterView,
      mediator: FamilyChapterViewMediator,
      ...atOnce,
      resources: filesOf(ResManifest.planetAdventureSwf, ResManifest.treasureTwinkleSwf),
    },
    { view: FamilyCheckPointView, mediator: FamilyCheckPointViewMediator, ...atOnce },
    { view: FamilyDungeonRewardView, mediator: FamilyDungeonRewardViewMediator, ...atOnce },
    { view: FamilyDungeonRankingView, mediator: FamilyDungeonRankingViewMediator, ...atOnce },
    {
      view: FamilyDungeonBattleView,
      layer: 'alertLayer',
      effect: 'slide',
      resources: filesOf(ResManifest.familyDungeonSwf),
    },
  ],
  proxies: [FamilyDungeonProxy],
  commands,
};
