// Everything before the main screen: signing in, registering, announcements, the user agreement and choosing a name.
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

/** The game's font, unless it is already loaded. It is never unloaded. */
const font = () => ([...document.fonts].some(({ family }) => family === 'fzcy') ? null : ResManifest.ttf);
const cover = () => resourcesOf('Cover', { ui: CoverUI });

/** Preloads the home scene and closes the registration popup, so that home appears together with the main screen. */
function prepareForHome(): void {
  UIManager.checkResNoLoading(UIManager.getViewData('HomeView')?.dependentRes, null, null, true);
  UIManager.shutdown('RegisterView');
}

const popup = { layer: 'loginLayer', sound: true } as const;

export const login: Feature = {
  // Starts last, so that the game opens only after every other feature has handled the end of the sign-in.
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
      if (!UIManager.has('MainView')) prepareForHome();
      GameData.GuideProxy.initFirst();
      GameData.SDKProxy.statCreateRole();
    },

    ON_VIEW_OPENED({ name }) {
      // Load the full font, because players may type characters that the game's own subset lacks.
      if (name === 'MainView') loader.load(ResManifest.fullTtf);
      // With the tutorial on, one of its steps asks for the name instead.
      const isNameless = !GameTool.GUIDE_FLAG && !GameData.UserProxy.userInfo.name;
      if (name === 'HomeView' && isNameless) UIManager.startup('CreateRoleView');
    },
  },
};
