import type { Gallery } from '../../../tests/gallery/types.ts';

const VIEW = 'BattleArrayView';

export const gallery: Gallery = {
  player: { heroes: 22 },
  screens: {
    BattleArrayView: [
      {},
      { name: 'skills', act: ({ tap }) => tap(VIEW, 'btn_goSkill') },
      { name: 'free-position', act: ({ tap }) => tap(VIEW, 'list_hero[2]') },
    ],
    ShowSkillView: { act: ({ tap }) => tap('ShowSkillView', 'list_hero[5]') },
  },
};
