import type { Gallery } from '../../../tests/gallery/types.ts';

export const gallery: Gallery = {
  screens: {
    HeroDetailView: [{}, { name: 'beginner', player: { lv: 5, heroes: 1, gear: false, riches: false } }],
    HeroStrongView: [
      { params: { type: 0 } },
      { name: 'beginner', params: { type: 0 }, player: { lv: 5, heroes: 1, riches: false } },
    ],
    ShowHeroView: { params: { id: 903001 }, waitMs: 3000 },
  },
};
