import type { Gallery } from '../../../tests/gallery/types.ts';

export const gallery: Gallery = {
  screens: {
    MainView: {},
    MainMenuView: {},
    MainActivityMenuView: { player: { lv: 10 } },
    MoreView: { act: ({ tap }) => tap('MoreView', 'btn_more') },
  },
};
