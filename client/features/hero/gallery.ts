/*
 * Lists the hero screens for the gallery, with the parameters, player state and steps that bring
 * each one into the wanted state.
 */
import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import type { Panel } from '../../engine/widgets/panel.ts';

/**
 * Changes the loaded heroes in place, so it runs as a `before` step, ahead of the screen that
 * draws them.
 */
const raiseHeroesToTheTop: Step = () => {
  for (const hero of GameData.RoleProxy.heroInfos) Object.assign(hero, { lv: 100, star: 5, breakStep: 10 });
};

/**
 * `ShowHeroView` waits 3000 ms because its fourth skill finishes appearing only then.
 */
export const gallery: Gallery = {
  screens: {
    HeroDetailView: [{}, { name: 'beginner', player: { lv: 5, heroes: 1, gear: false, riches: false } }],
    HeroStrongView: [
      { params: { type: 0 } },
      { name: 'beginner', params: { type: 0 }, player: { lv: 5, heroes: 1, riches: false } },
      { name: 'top', params: { type: 0 }, player: { lv: 100, heroes: 1 }, before: raiseHeroesToTheTop },
    ],
    HeroPreviewView: [
      { params: { heroID: 902016 } },
      {
        name: 'combinations',
        params: { heroID: 903001, viewType: 'Detail' },
        act: ({ find }) => {
          // Scrolls the details panel down, so that its lower part comes into view.
          find<Panel>('HeroPreviewView', 'box_right.panel_view').vScrollBar.value = 2000;
        },
      },
    ],
    BreakPerviewView: { params: { quality: 1, career: 1 } },
    GetHeroView: {},
    ShowHeroView: { params: { id: 903001 }, waitMs: 3000 },
  },
};
