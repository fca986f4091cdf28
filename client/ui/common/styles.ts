// Shared text styles, boards, titles and buttons. Layouts take them from here so that all screens look alike.
import { box, image, label } from '../../engine/layout/controls.ts';
import { kind, type Props } from '../../engine/layout/layout.ts';
import { registerClass } from '../../engine/layout/registry.ts';
import { Box } from '../../engine/widgets/box.ts';
import type { Button } from '../../engine/widgets/button.ts';
import type { Image } from '../../engine/widgets/image.ts';

const INK = '#4a2c17';
/** The text colour for dark backgrounds. */
export const CREAM = '#fff3dc';

/** A fifth of the size for headings, thinning to an eighth for small text, whose strokes a thick outline would clog. */
const outlineWidth = (fontSize: number) => fontSize * Math.min(0.2, Math.max(0.125, fontSize / 180));

/** Text on colour or on a picture: white, with the brown outline. Never on paper. */
export const onColor = (fontSize: number) => ({
  fontSize,
  color: '#ffffff',
  stroke: outlineWidth(fontSize),
  strokeColor: INK,
});
/** Text on paper has no outline. Give it a dark colour: `TEXT_GOOD`, `TEXT_BAD`, or the usual brown. */
export const onPaper = (fontSize: number, color = TEXT_PLAIN) => ({ fontSize, color });
export const TEXT_PLAIN = '#7c3c00';
/** On paper: a gain, or a cost that the player can pay. */
export const TEXT_GOOD = '#3f7a1c';
/** On paper: a fighting power. */
export const TEXT_POWER = '#d9640a';
/** On paper: a loss, or a cost that the player cannot pay. */
export const TEXT_BAD = '#d12f27';

/** Darkens a bright colour, such as a quality's "#1DC6FF", until it reads on paper without an outline. */
export const forPaper = (color: string) =>
  color.replace(/[0-9a-f]{2}/gi, channel =>
    Math.round(Number.parseInt(channel, 16) * 0.76)
      .toString(16)
      .padStart(2, '0'),
  );

export class Shade extends Box {
  protected override onResized(width: number, height: number): void {
    this.graphics.clear().rect(0, 0, width, height).fill(0x000000);
  }
}
registerClass('Shade', Shade);

const dark = kind<Shade>('Shade');
/** The backdrop that dims the screen beneath a popup and blocks taps. */
export const shade = (alpha = 0.5) => dark({ fill: true, alpha, mouseEnabled: true });

/** A wooden board with paper on it. It swallows taps. */
export const board = { skin: 'res/common/bg/tongyongdikuan.png', sizeGrid: '44,44,48,44', mouseEnabled: true };
/** A darker field on the paper, for lists. */
export const field = { skin: 'res/common/bg/dikuang_06.png', sizeGrid: '30,30,30,30' };

/** The `skin` of a scroll bar that shows. */
export const SCROLL_THUMB = 'res/common/bg/gundongtiao.png';

/** The `skin` of the stamp on a reward that has been claimed. */
export const CLAIMED_STAMP = 'res/common/icon/yilingqu-1.png';

/** The ribbon across a board's upper edge, with the title. It swallows taps, which would close the popup above the board. */
export const title = (text: string, props: Props<Image> = {}) =>
  image(
    {
      skin: 'res/common/bg/buzhu111.png',
      sizeGrid: '0,60,0,60',
      ...{ width: 360, centerX: 0, top: -30, mouseEnabled: true },
      ...props,
    },
    { lab_title: label({ text, ...onColor(38), centerX: 0, centerY: -3 }) },
  );

const fish = (centerX: number, scaleX: number) =>
  image({ skin: 'res/common/bg/dianjiguanbi.png', centerX, centerY: 0, scaleX });
/** The "tap anywhere to close" line at the bottom of a popup. */
export const tapToCloseHint = (centerY: number) =>
  box(
    { height: 40, left: 0, right: 0, centerY },
    {
      img_fishLeft: fish(-250, 1),
      lab_hint: label({ text: '点击任意空白区域关闭', ...onColor(28), centerX: 0, centerY: 0 }),
      img_fishRight: fish(250, -1),
    },
  );

const buttonSkins = { green: 'lvanniu', orange: 'tongyong1', blue: 'tongyong' } as const;
/** The skin and label properties of a button with a caption. */
export const textButton = (text: string, color: keyof typeof buttonSkins): Props<Button> => ({
  skin: `res/common/btn/${buttonSkins[color]}.png`,
  sizeGrid: '0,40,0,40',
  label: text,
  labelStyle: { ...onColor(34), centerY: -3 },
});

/** Turns the literal "\\n" that the tables use for line breaks into `<br>`. */
export const withBreaks = (text: string) => text.replaceAll('\\n', '<br>');
