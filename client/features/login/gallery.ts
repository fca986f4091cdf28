import type { Gallery } from '../../../tests/gallery/types.ts';
import { make } from '../../engine/layout/view.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { LoadingView } from './LoadingView.ts';

export const gallery: Gallery = {
  player: null,
  screens: {
    LoginView: {},
    RegisterView: {},
    ServerListView: {},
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
