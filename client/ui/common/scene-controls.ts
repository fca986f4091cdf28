// Layout pieces of screens that show a scene.
import { image } from '../../engine/layout/controls.ts';
import { scaleButton } from '../widgets/controls.ts';
import { backButton, currencyBar } from './frames.ts';

/** A scene keeps the design's size and stays in the middle, like the background that is drawn beneath it. */
export const SCENE = { width: 720, height: 1280, centerX: 0, centerY: 0, mouseThrough: true };

export const background = (skin: string) => image({ skin, centerX: 0, centerY: 0, mouseEnabled: true });

/** The round buttons down the left edge; `index` counts from the top. */
export const sideButton = (skin: string, index: number) => scaleButton({ skin, left: 8, top: 100 + index * 122 });

export const topBar = () => ({
  box_topmenu: currencyBar(),
  btn_close: backButton(),
  btn_help: scaleButton({ skin: 'res/common/btn/bangzhu.png', left: 108, top: 14 }),
});
