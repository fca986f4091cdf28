// The tutorial, and the hints that point at a control.
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { isAtHome } from './GuideModule.ts';
import { GuideProxy } from './GuideProxy.ts';
import { GuideView, GuideViewMediator } from './GuideView.ts';

export const guide: Feature = {
  order: -50,
  proxies: [GuideProxy],
  screens: [
    {
      view: GuideView,
      mediator: GuideViewMediator,
      layer: 'guideLayer',
      effect: 'static',
      loading: 'none',
      keepsResources: true,
    },
  ],
  commands: {
    s2c_novice_guide_status_notify: ({ novice_guide_status }) => GameData.GuideProxy.initGuide(novice_guide_status),
    // Unlike `StartNormalGuide`, this also runs modules that are a story, a dialog or the choice
    // of a name.
    StartGuide: () => GameData.GuideProxy.startGuide(),
    // The wrapper passes no argument on: `startNormalGuide` would take one for a step name and
    // return unless the current step had it.
    StartNormalGuide: () => GameData.GuideProxy.startNormalGuide(),
    PLAYER_LEVEL_UP() {
      // After a level gained elsewhere, a module that is due waits for the next notification that
      // starts the guide.
      if (UIManager.isGameReady && isAtHome()) GameData.GuideProxy.startNormalGuide();
    },
  },
};
