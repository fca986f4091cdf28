import type { Feature } from '../../app/feature.ts';
import { HomeView, HomeViewMediator } from './HomeView.ts';

export const home: Feature = {
  screens: [
    {
      view: HomeView,
      mediator: HomeViewMediator,
      layer: 'adventureLayer',
      isFullScreen: true,
      effect: 'static',
      loading: 'SwitchSceneLoadingView',
    },
  ],
};
