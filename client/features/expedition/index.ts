// The two expeditions: the dream land and the planet adventure.
import type { Feature } from '../../app/feature.ts';
import { LineupEditorViewMediator } from '../../ui/formation/LineupEditorView.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { commands } from './commands.ts';
import { DreamLandProxy } from './DreamLandProxy.ts';
import { DreamLandView, DreamLandViewMediator } from './DreamLandView.ts';
import { DreamLandBattleArrayView, DreamLandPromptView, DreamLandPromptViewMediator } from './dream-lineup.ts';
import { PlanetAdventureProxy } from './PlanetAdventureProxy.ts';
import { PlanetAdventureRankingView, PlanetAdventureRankingViewMediator } from './PlanetAdventureRankingView.ts';
import { PlanetAdventureRewardPreviewView } from './PlanetAdventureRewardPreviewView.ts';
import { PlanetAdventureView, PlanetAdventureViewMediator } from './PlanetAdventureView.ts';
import { SelectBuffView } from './SelectBuffView.ts';
import { SelectDifficultyView } from './SelectDifficultyView.ts';

const atOnce = { effect: 'static', sound: true } as const;
const withCards = { sound: true, resources: ['res/atlas/res/planetadventure.atlas'] };

export const expedition: Feature = {
  screens: [
    {
      view: DreamLandView,
      mediator: DreamLandViewMediator,
      ...atOnce,
      isFullScreen: true,
      resources: [ResManifest.boxCanRewardAni],
    },
    { view: DreamLandPromptView, mediator: DreamLandPromptViewMediator, sound: true },
    {
      view: DreamLandBattleArrayView,
      mediator: LineupEditorViewMediator,
      sound: true,
      resources: [ResManifest.qualityLightAtlas],
    },
    {
      view: PlanetAdventureView,
      mediator: PlanetAdventureViewMediator,
      ...atOnce,
      isFullScreen: true,
      resources: Object.values(ResManifest.planetAdventureSwf),
    },
    { view: SelectDifficultyView, ...withCards },
    { view: SelectBuffView, ...withCards },
    { view: PlanetAdventureRankingView, mediator: PlanetAdventureRankingViewMediator, ...atOnce },
    { view: PlanetAdventureRewardPreviewView, ...atOnce },
  ],
  proxies: [DreamLandProxy, PlanetAdventureProxy],
  commands,
};
