// The parts that frame a screen: the ways out of it, the currencies above it, the field of its list, and a whole popup.
import { box, image } from '../../engine/layout/controls.ts';
import { type Controls, type Props, view } from '../../engine/layout/layout.ts';
import type { Button } from '../../engine/widgets/button.ts';
import { scaleButton } from '../widgets/controls.ts';
import { CommonTopMenuView } from './CommonTopMenuView.ts';
import { board, field, shade, title } from './styles.ts';

/** The way out of a full screen, in its top left corner. */
export const backButton = () => scaleButton({ skin: 'res/common/btn/guanbi.png', left: 9, top: 6 });

/** The cross on a corner of a board. */
export const closeButton = (place: Props<Button> = { right: -16, top: -20 }) =>
  scaleButton({ skin: 'res/common/btn/shanchen-4.png', ...place });

/** The player's currencies along the top edge. */
export const currencyBar = () => view(() => CommonTopMenuView, { left: 0, right: 0, top: 8 });

/** The darker field behind a list that is as wide as its board. */
export const listField = (top: number, bottom = 32) => image({ ...field, left: 26, right: 26, top, bottom });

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
          btn_close: closeButton({ right: -10, top: -16 }),
        },
      ),
    },
  ),
});
