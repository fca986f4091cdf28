// The opening story. Its film is made in art/story/.
import type { Feature } from '../../app/feature.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { BeginnerStoryProxy } from './BeginnerStoryProxy.ts';
import { BeginnerStoryView, BeginnerStoryViewMediator } from './BeginnerStoryView.ts';

export const story: Feature = {
  services: [BeginnerStoryProxy],
  screens: [
    {
      view: BeginnerStoryView,
      mediator: BeginnerStoryViewMediator,
      layer: 'guideLayer',
      effect: 'static',
      // The loading screen after the story has the same background. On a slow line it would come too late.
      resources: () => UIManager.getViewData('LoginView')?.dependentRes,
    },
  ],
};
