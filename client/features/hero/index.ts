// The screens that show and upgrade one hero, the one in `GameData.HeroDetailProxy.detailHero`.
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { BreakPerviewView } from './BreakPerviewView.ts';
import { GetHeroView } from './GetHeroView.ts';
import { HeroDetailView, HeroDetailViewMediator } from './HeroDetailView.ts';
import { HeroPreviewView } from './HeroPreviewView.ts';
import { HeroStrongView, HeroStrongViewMediator } from './HeroStrongView.ts';
import { ShowHeroView } from './ShowHeroView.ts';

/** Selects a hero before the screen loads, so that its skeleton is loaded with the screen. */
function choose(): void {
  const { GuideProxy, HeroDetailProxy } = GameData;
  HeroDetailProxy.sortHeroList();
  // The newest cat stands first, and may have no weapon yet.
  if (GuideProxy.currSubModule?.name === 'hero.weapon') HeroDetailProxy.detailHero = HeroDetailProxy.findReadyWeapon();
  HeroDetailProxy.detailHero ??= HeroDetailProxy.heros[0];
}

const aboutOne = { isFullScreen: true, effect: 'static', prepare: choose } as const;

export const hero: Feature = {
  screens: [
    { view: HeroDetailView, mediator: HeroDetailViewMediator, ...aboutOne },
    { view: HeroStrongView, mediator: HeroStrongViewMediator, ...aboutOne },
    { view: ShowHeroView, layer: 'alertLayer', isFullScreen: true, effect: 'static' },
    { view: HeroPreviewView, isFullScreen: true, effect: 'static' },
    { view: BreakPerviewView, sound: true },
    { view: GetHeroView, effect: 'static' },
  ],
};
