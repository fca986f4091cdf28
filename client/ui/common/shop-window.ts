// The window that the shops share: a board under an awning, over which the shopkeeper peeks.
import { image, label, row } from '../../engine/layout/controls.ts';
import { scaleButton } from '../widgets/controls.ts';
import { closeButton } from './frames.ts';
import { board, onColor, textButton, title } from './styles.ts';

export const shopBoard = { ...board, width: 692, centerX: 0, top: 196, bottom: 60 };

/** The top of a `shopBoard`. It covers the board's first 60 px, and swallows taps like the board. */
export const shopHeader = (name: string, keeper: string) => ({
  img_keeper: image({ skin: keeper, x: 0, y: -138, mouseEnabled: true }),
  img_awning: image({ skin: 'res/shop/shangdianding_2.png', centerX: 0, y: -16, mouseEnabled: true }),
  img_title: title(name, { top: -40 }),
  btn_close: closeButton({ right: -8, top: -44 }),
});

export const shopTab = (label: string, x: number) =>
  scaleButton({ skin: 'res/shop/tab.png', stateNum: 2, x, label, labelStyle: { ...onColor(32), centerY: -3 } });

/** A button that shows a price, with the currency's icon after it. */
export const priceButton = (centerY: number) =>
  scaleButton(
    { ...textButton('', 'green'), width: 168, right: 18, centerY },
    {
      box_buy: row(
        { centerX: 0, centerY: -3, gap: 4, align: 'middle' },
        { lab_price: label(onColor(30)), img_price: image({ width: 40, height: 40 }) },
      ),
    },
  );
