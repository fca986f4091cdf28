import type { Gallery } from '../../../tests/gallery/types.ts';

export const gallery: Gallery = {
  player: { heroes: 3 },
  screens: {
    StrongerView: [{}, { name: 'equipment', params: { type: 1 } }, { name: 'heroes', params: { type: 2 } }],
  },
};
