/*
 * Opens the guide overlay on a named control of another view in two states for the gallery: one
 * blocks the screen, the other lets taps through.
 */
import type { GuideStep } from '../../../common/enums/guide.ts';
import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import { UIManager } from '../../ui/UIManager.ts';

const pointAt =
  (view: string, control: string, step: GuideStep, isOptional: boolean): Step =>
  ({ find }) => {
    // The text comes from the first step of that name in the sequence, so a name without a step
    // throws here.
    const { description } = GameData.GuideProxy.stepsNamed(step)[0]!;
    // With `guideInfo` set, even the blocking state counts as a hint, and a tap completes no
    // tutorial step.
    UIManager.startup('GuideView', { guideInfo: { targetView: find(view, control), description }, isOptional });
  };

export const gallery: Gallery = {
  screens: {
    GuideView: [
      { name: 'step', open: pointAt('HomeView', 'btn_work', 'work.collect', false) },
      { name: 'hint', open: pointAt('MainMenuView', 'btn_friend', 'menu.friends', true) },
    ],
  },
};
