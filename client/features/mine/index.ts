// The mines, which players hold for their output and take from each other.
import type { Feature } from '../../app/feature.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { CloudView } from './CloudView.ts';
import { commands } from './commands.ts';
import { GrabbingBattleVictoryView } from './GrabbingBattleVictoryView.ts';
import { GrabbingEnemyView, GrabbingEnemyViewMediator } from './GrabbingEnemyView.ts';
import { GrabbingMineMessageView, GrabbingMineMessageViewMediator } from './GrabbingMineMessageView.ts';
import { GrabbingMineNoticeView } from './GrabbingMineNoticeView.ts';
import { GrabbingMineProxy } from './GrabbingMineProxy.ts';
import { GrabbingMineView, GrabbingMineViewMediator } from './GrabbingMineView.ts';
import { GrabbingScienceView, GrabbingScienceViewMediator } from './GrabbingScienceView.ts';

export const mine: Feature = {
  screens: [
    { view: GrabbingMineView, mediator: GrabbingMineViewMediator, effect: 'static', sound: true, isFullScreen: true },
    { view: CloudView, layer: 'cloudLayer', effect: 'static', loading: 'none' },
    { view: GrabbingMineMessageView, mediator: GrabbingMineMessageViewMediator, sound: true },
    { view: GrabbingScienceView, mediator: GrabbingScienceViewMediator, sound: true },
    { view: GrabbingEnemyView, mediator: GrabbingEnemyViewMediator, sound: true },
    { view: GrabbingMineNoticeView, sound: true },
    {
      view: GrabbingBattleVictoryView,
      layer: 'alertLayer',
      effect: 'static',
      sound: true,
      resources: [ResManifest.minevictorySwf.atlas, ResManifest.mineFailSwf.atlas],
    },
  ],
  proxies: [GrabbingMineProxy],
  commands,
};
