// Plays back the fights that the server has decided. The stage itself is in client/ui/battle/, shared with the adventure.
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { battleResources } from '../../ui/battle/resources.ts';
import { BattleFieldProxy } from './BattleFieldProxy.ts';
import { BattleFieldView, BattleFieldViewMediator } from './BattleFieldView.ts';
import { BattleDefeatView, BattleVictoryView } from './BattleResultView.ts';
import { currentGround } from './kinds.ts';

export const battle: Feature = {
  screens: [
    {
      view: BattleFieldView,
      mediator: BattleFieldViewMediator,
      layer: 'battleFieldLayer',
      effect: 'static',
      // Its ground covers every window shape, so nothing beneath it needs drawing.
      isFullScreen: true,
      loading: 'SwitchSceneLoadingView',
      resources: [battleResources, currentGround],
    },
    { view: BattleVictoryView, layer: 'alertLayer' },
    { view: BattleDefeatView, layer: 'alertLayer' },
  ],
  proxies: [BattleFieldProxy],
  commands: {
    s2c_battle_notify: notice => GameData.BattleFieldProxy.receive(notice),
    FRAME_LOOP: ms => GameData.BattleFieldProxy.update(ms),
    ON_VIEW_CLOSED({ name }) {
      if (name === 'BattleFieldView') GameData.BattleFieldProxy.playNextSoon();
    },
  },
};
