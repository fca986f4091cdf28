import type { Feature } from '../../app/feature.ts';
import { MainActivityMenuView, MainActivityMenuViewMediator } from './MainActivityMenuView.ts';
import { MainMenuView, MainMenuViewMediator } from './MainMenuView.ts';
import { MainView, MainViewMediator } from './MainView.ts';
import { MoreView, MoreViewMediator } from './MoreView.ts';
import { ReminderProxy } from './ReminderProxy.ts';
import { SystemProxy } from './SystemProxy.ts';

/** The main screen's parts open without an effect and keep their files loaded. */
const frame = { effect: 'static', keepsResources: true } as const;

export const main: Feature = {
  order: -50,
  screens: [
    { view: MainView, mediator: MainViewMediator, layer: 'mainLayer', loading: 'always', ...frame },
    { view: MainMenuView, mediator: MainMenuViewMediator, layer: 'menuLayer', loading: 'none', ...frame },
    {
      view: MainActivityMenuView,
      mediator: MainActivityMenuViewMediator,
      layer: 'mainLayer',
      loading: 'none',
      ignoreViewEvent: true,
      ...frame,
    },
    { view: MoreView, mediator: MoreViewMediator, layer: 'menuLayer', loading: 'none', ...frame },
  ],
  proxies: [SystemProxy, ReminderProxy],
};
