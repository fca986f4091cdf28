// Parts that the family dungeon's screens share.
import type { MovieClip } from '../../engine/anim/movie-clip.ts';
import { label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { onColor } from '../../ui/common/styles.ts';
import type { Film } from '../../ui/res/manifest.ts';
import { maskProgress, scaleButton } from '../../ui/widgets/controls.ts';

const HealthBarUI = layout(
  'ui.FamilyDungeon.HealthBarUI',
  {
    progress_hp: maskProgress({ skin: 'res/familydungeon/health.png', sizeGrid: '0,16,0,16', left: 0, right: 0 }),
    lab_hp: label({ ...onColor(22), centerX: 0, centerY: 0 }),
  },
  { width: 180, height: 30 },
);

export class HealthBarView extends viewOf(() => HealthBarUI) {
  /** The percentage is rounded up, so that any health left shows as at least 1%. */
  show(share: number): void {
    this.progress_hp.value = share;
    this.lab_hp.text = `${Math.ceil(share * 100)}%`;
  }
}

export const loadFilm = (clip: MovieClip, { url, atlas }: Film) => clip.load(url, atlas);

const TAB_STEP_PX = 206;

export const tab = (text: string, index: number) =>
  scaleButton({
    skin: 'res/ranking/leixing.png',
    stateNum: 2,
    label: text,
    labelStyle: { ...onColor(28), centerY: -3 },
    x: index * TAB_STEP_PX,
  });

/** The timeline that moves the marker beneath the selected tab. Its frame is the tab's index. */
export const arrowUnderTabs = {
  keys: { img_arrow: { x: { 0: 86, 1: 86 + TAB_STEP_PX, 2: 86 + 2 * TAB_STEP_PX } } },
};
