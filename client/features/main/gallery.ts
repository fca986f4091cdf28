import type { Gallery } from '../../../tests/gallery/types.ts';

export const gallery: Gallery = {
  screens: { MainView: {}, MainMenuView: {}, MoreView: { act: ({ tap }) => tap('MoreView', 'btn_more') } },
};
