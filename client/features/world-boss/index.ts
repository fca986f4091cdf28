// The world boss: every evening all players fire their cats at a planet.
import { SECOND } from '../../../common/time.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { LineupEditorViewMediator } from '../../ui/formation/LineupEditorView.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getTimeCountDownSound } from '../../ui/res/paths.ts';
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

/** Loaded ahead, since a sound that is fetched when it is due comes late: above all each second of the countdown. */
const sounds = () =>
  GameData.SoundProxy.filesOf([
    ResManifest.worldbossChangeShellSound,
    ResManifest.worldbossFireSound,
    ResManifest.worldbossHitSound,
    ResManifest.getGoldSound,
    ResManifest.greatResultSound,
    ...Array.from({ length: 11 }, (_, second) => getTimeCountDownSound(second * SECOND)),
  ]);

export const worldBoss: Feature = {
  screens: [
    {
      view: WorldBossView,
      mediator: WorldBossViewMediator,
      isFullScreen: true,
      effect: 'static',
      resources: [CANNON_SKELETON, ResManifest.worldbossAtlas.worldbosshit, sounds],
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
