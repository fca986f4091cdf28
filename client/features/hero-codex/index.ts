// The entrance to the codices, and the two books that list every hero of the game.
import type { Feature } from '../../app/feature.ts';
import { HeroListView, HeroListViewMediator } from './HeroListView.ts';
import { HeroManualView } from './HeroManualView.ts';
import { ManualEntranceView } from './ManualEntranceView.ts';

export const heroCodex: Feature = {
  screens: [
    { view: ManualEntranceView, sound: true },
    { view: HeroManualView, isFullScreen: true, sound: true },
    { view: HeroListView, mediator: HeroListViewMediator, sound: true },
  ],
};
