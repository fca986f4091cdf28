// The screens around one hero: what it is, what it wears, how it grows. `GameData.HeroDetailProxy.detailHero` says who.
import type { Feature } from '../app/feature.ts';
import { HeroDetailView, HeroDetailViewMediator } from './HeroDetailView.ts';
import { HeroStrongView, HeroStrongViewMediator } from './HeroStrongView.ts';
import { ShowHeroView } from './ShowHeroView.ts';

export const hero: Feature = {
  screens: [
    { view: HeroDetailView, mediator: HeroDetailViewMediator, isFullScreen: true, effect: 'static' },
    { view: HeroStrongView, mediator: HeroStrongViewMediator, isFullScreen: true, effect: 'static' },
    { view: ShowHeroView, layer: 'alertLayer', isFullScreen: true, effect: 'static' },
  ],
};
