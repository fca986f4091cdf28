// The world boss: every evening all players fire their cats at a planet.
import type { Feature } from '../../app/feature.ts';
import { LineupEditorViewMediator } from '../../ui/formation/LineupEditorView.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { CANNON_SKELETON } from './Cannon.ts';
import { commands } from './commands.ts';
import {
  WorldBossBattleArrayPromptView,
  WorldBossBattleArrayPromptViewMediator,
  WorldBossBattleArrayView,
} from './lineup.ts';
import { WorldBossInspireView, WorldBossInspireViewMediator } from './WorldBossInspireView.ts';
import { WorldBossProxy } from './WorldBossProxy.ts';
import { WorldBossRankView } from './WorldBossRankView.ts';
import { WorldBossTreasureBoxView, WorldBossTreasureBoxViewMediator } from './WorldBossTreasureBoxView.ts';
import { WorldBossView, WorldBossViewMediator } from './WorldBossView.ts';

export const worldBoss: Feature = {
  screens: [
    {
      view: WorldBossView,
      mediator: WorldBossViewMediator,
      isFullScreen: true,
      effect: 'static',
      resources: [CANNON_SKELETON, ResManifest.worldbossAtlas.worldbosshit],
    },
    { view: WorldBossBattleArrayPromptView, mediator: WorldBossBattleArrayPromptViewMediator, sound: true },
    {
      view: WorldBossBattleArrayView,
      mediator: LineupEditorViewMediator,
      sound: true,
      resources: [ResManifest.qualityLightAtlas],
    },
    {
      view: WorldBossInspireView,
      mediator: WorldBossInspireViewMediator,
      sound: true,
      resources: ['res/atlas/res/worldbossreward.atlas'],
    },
    { view: WorldBossRankView, sound: true },
    { view: WorldBossTreasureBoxView, mediator: WorldBossTreasureBoxViewMediator, sound: true },
  ],
  proxies: [WorldBossProxy],
  commands,
};
