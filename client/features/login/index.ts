// From the first picture to the game: signing in, registering, the notice and the rules, and a name for the player.
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { loader } from '../../engine/load/loader.ts';
import { resourcesOf } from '../../ui/res/lists.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { AnnouncementProxy } from './AnnouncementProxy.ts';
import { AnnouncementView } from './AnnouncementView.ts';
import { CoverUI } from './Cover.ts';
import { CreateRoleView, CreateRoleViewMediator } from './CreateRoleView.ts';
import { GameLoadingMediator, LoadingView } from './LoadingView.ts';
import { LoginView, LoginViewMediator } from './LoginView.ts';
import { RegisterView } from './RegisterView.ts';
import { ServerListView } from './ServerListView.ts';
import { SplashScreenView } from './SplashScreenView.ts';
import { UserAgreementProxy } from './UserAgreementProxy.ts';
import { UserAgreementView } from './UserAgreementView.ts';

/** Once it is in use it stays. */
const font = () => ([...document.fonts].some(({ family }) => family === 'fzcy') ? null : ResManifest.ttf);
const cover = () => resourcesOf('Cover', { ui: CoverUI });

/** So that home is there as soon as the main screen is, and nothing of the sign-in is left before it. */
function clearTheWay(): void {
  UIManager.checkResNoLoading(UIManager.getViewData('HomeView')?.dependentRes, null, null, true);
  UIManager.shutdown('RegisterView');
}

const popup = { layer: 'loginLayer', sound: true } as const;

export const login: Feature = {
  // The game opens when every feature has heard that the sign-in is complete.
  order: 200,
  services: [UserAgreementProxy, AnnouncementProxy],
  screens: [
    {
      view: LoginView,
      mediator: LoginViewMediator,
      layer: 'loginLayer',
      effect: 'static',
      loading: 'none',
      resources: [font, cover],
    },
    {
      view: LoadingView,
      mediator: GameLoadingMediator,
      layer: 'loadingLayer',
      effect: 'static',
      loading: 'none',
      keepsResources: true,
    },
    { view: SplashScreenView, layer: 'loginLayer', effect: 'static' },
    { view: RegisterView, ...popup, loading: 'LoadingMiniView' },
    { view: ServerListView, ...popup },
    { view: AnnouncementView, ...popup },
    { view: UserAgreementView, ...popup },
    { view: CreateRoleView, mediator: CreateRoleViewMediator, layer: 'guideLayer', effect: 'static' },
  ],
  commands: {
    s2c_player_login_complete_notify() {
      if (!UIManager.has('MainView')) clearTheWay();
      GameData.GuideProxy.initFirst();
      GameData.SDKProxy.statCreateRole();
    },

    ON_VIEW_OPENED({ name }) {
      // Players write what the game itself never does.
      if (name === 'MainView') loader.load(ResManifest.fullTtf);
      // The tutorial has a step for it.
      const isNameless = !GameTool.GUIDE_FLAG && !GameData.UserProxy.userInfo.name;
      if (name === 'HomeView' && isNameless) UIManager.startup('CreateRoleView');
    },
  },
};
