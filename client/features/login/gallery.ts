import type { Gallery } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import { make } from '../../engine/layout/view.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { LoadingView } from './LoadingView.ts';

export const gallery: Gallery = {
  player: null,
  screens: {
    LoginView: {},
    RegisterView: {},
    // The gallery's clock does not wait for the list, so the game has it before the screen opens.
    ServerListView: { before: () => GameData.SDKProxy.serverListData() },
    AnnouncementView: {},
    UserAgreementView: {},
    SplashScreenView: { waitMs: 600 },
    // Opened by name it would close at once, having nothing to load.
    LoadingView: {
      open: () => make(LoadingView).open(UIManager.loadingLayer),
      act: ({ find }) => find<LoadingView>('LoadingView').setProgress(0.6),
    },
    CreateRoleView: { player: {} },
  },
};
