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
  const { HeroDetailProxy } = GameData;
  HeroDetailProxy.sortHeroList();
  HeroDetailProxy.detailHero ??= HeroDetailProxy.heros[0];
}

/** The lesson on weapons needs a hero who wears one, which a new hero at the top of the list does not. */
function chooseForLesson(): void {
  const { GuideProxy, HeroDetailProxy } = GameData;
  choose();
  if (GuideProxy.currSubModule?.name !== 'hero.weapon') return;
  HeroDetailProxy.detailHero = HeroDetailProxy.findArmedHero() ?? HeroDetailProxy.detailHero;
}

const aboutOne = { isFullScreen: true, effect: 'static', prepare: choose } as const;

export const hero: Feature = {
  screens: [
    { view: HeroDetailView, mediator: HeroDetailViewMediator, ...aboutOne, prepare: chooseForLesson },
    { view: HeroStrongView, mediator: HeroStrongViewMediator, ...aboutOne },
    { view: ShowHeroView, layer: 'alertLayer', isFullScreen: true, effect: 'static' },
    { view: HeroPreviewView, isFullScreen: true, effect: 'static' },
    { view: BreakPerviewView, sound: true },
    { view: GetHeroView, effect: 'static' },
  ],
};
