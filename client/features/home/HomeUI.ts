import { box, frames, image } from '../../engine/layout/controls.ts';
import { type Controls, layout } from '../../engine/layout/layout.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

/** How far a house's picture extends below the point where it stands. */
const SHADOW_PX = 20;

/** A house button, positioned by the point where it stands. Lower houses are drawn in front. */
const house = <C extends Controls = Record<never, never>>(
  picture: string,
  height: number,
  x: number,
  foot: number,
  holds?: C,
) =>
  scaleButton(
    { skin: `res/home/${picture}.png`, x, y: foot, zOrder: foot, anchorX: 0.5, anchorY: 1 - SHADOW_PX / height },
    holds,
  );

/** The size of a backdrop that covers the widest and the tallest screen. */
const whole = { width: 984, height: 1560, centerX: 0, centerY: 0 };

/** The frames of the pulsing light in the cave. */
const caveLightFrames = Array.from(
  { length: 16 },
  (_, i) => `res/uieffect/cave/0100${`${i + 1}`.padStart(2, '0')}.png`,
);

const area = (x: number, y: number, width: number, height: number) => box({ x, y, width, height });

export const HomeUI = layout('ui.Home.HomeUI', {
  box_center: box(
    { width: 720, height: 1280, centerX: 0, centerY: 0 },
    {
      img_maskbg: image({ skin: 'res/scenebg/neicheng.jpg', ...whole, zOrder: -1 }),
      btn_family: house('huodongfuben', 190, 112, 563, {
        ani_cave: frames({ source: caveLightFrames, interval: 63, loop: true, autoPlay: true, x: 53, y: 94 }),
        img_rabbit: image({ skin: 'res/home/tuzi.png', x: 160, y: 100 }),
        img_sign: image({ skin: 'res/home/fubenpaizi.png', x: 37, y: 36 }),
      }),
      btn_shop: house('shangcheng', 270, 597, 572),
      btn_work: house('dagong1', 270, 322, 614),
      btn_mail: house('youxiang', 110, 214, 812),
      btn_adventure: house('xingqiu', 200, 92, 836),
      btn_bar: house('jiuguuan', 240, 606, 840),
      btn_arena: house('jingjichang', 220, 122, 1012),
      btn_unknown: house('zhuchengmaoxian', 210, 607, 1012),
      btn_tree: house('weikaiqi', 200, 498, 1129),
      /** The areas in which cats wander, chosen so that no house hides them. */
      box_actionareas: box(
        { visible: false },
        { A1: area(130, 618, 160, 60), A2: area(297, 637, 170, 132), A3: area(272, 853, 150, 110) },
      ),
    },
  ),
  /** Darkens the town while a gift is opened. */
  img_mask: image({ skin: 'res/common/bg/blackbg.png', ...whole, alpha: 0, visible: false, mouseEnabled: true }),
  box_balloon: box({ width: 660, height: 510, centerX: 3, centerY: 130, mouseThrough: true }),
});
