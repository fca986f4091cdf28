import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import { UIManager } from '../../ui/UIManager.ts';

const pointAt =
  (view: string, control: string, module: number, step: number, isOptional: boolean): Step =>
  ({ find }) => {
    const { description } = GameData.GuideProxy.getGuideModule(module)!.getSubModule(step)!;
    UIManager.startup('GuideView', { guideInfo: { targetView: find(view, control), description }, isOptional });
  };

export const gallery: Gallery = {
  screens: {
    GuideView: [
      { name: 'step', open: pointAt('HomeView', 'btn_work', 100, 2, false) },
      { name: 'hint', open: pointAt('MainMenuView', 'btn_friend', 132, 1, true) },
    ],
  },
};
