// Layout pieces of screens that show a scene, and of the popups above them.
import { box, image } from '../../engine/layout/controls.ts';
import { type Controls, view } from '../../engine/layout/layout.ts';
import { scaleButton } from '../widgets/controls.ts';
import { CommonTopMenuView } from './CommonTopMenuView.ts';
import { board, shade, title } from './styles.ts';

/** A scene keeps the design's size and stays in the middle, like the background that is drawn beneath it. */
export const SCENE = { width: 720, height: 1280, centerX: 0, centerY: 0, mouseThrough: true };

export const background = (skin: string) => image({ skin, centerX: 0, centerY: 0, mouseEnabled: true });

/** The round buttons down the left edge; `index` counts from the top. */
export const sideButton = (skin: string, index: number) => scaleButton({ skin, left: 8, top: 100 + index * 122 });

export const topBar = () => ({
  box_topmenu: view(() => CommonTopMenuView, { left: 0, right: 0, top: 8 }),
  btn_close: scaleButton({ skin: 'res/common/btn/guanbi.png', left: 9, top: 6 }),
  btn_help: scaleButton({ skin: 'res/common/btn/bangzhu.png', left: 108, top: 14 }),
});

/** A board in the middle of a dimmed screen, with a title and a close button. */
export const popup = <Content extends Controls>(heading: string, width: number, height: number, content: Content) => ({
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width, height, centerX: 0, centerY: 0 },
        {
          img_title: title(heading),
          box_content: box({ fill: true, mouseThrough: true }, content),
          btn_close: scaleButton({ skin: 'res/common/btn/shanchen-4.png', right: -10, top: -16 }),
        },
      ),
    },
  ),
});
