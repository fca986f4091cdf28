// Things that the adventure's pictures and its puppets both show. Each stands on its origin.
import { arch, block, both, each, flat, GOLD, INK, oval, place, solid, stroke, tube } from '../kit/draw.ts';
import { icons } from '../parts/icons.ts';

const IRON = '#8f9bbd';

export const coin = (x: number, y: number, scale = 0.7) => place(x, y, icons.coin(), { scale });

const straps = (top: number, bottom: number) =>
  both(side => flat(block(side * 42 - 8, top, 16, bottom - top, 0), GOLD));

export const chestBox = (color: string) =>
  solid(block(-68, -62, 136, 62, 10), color, { inside: straps(-70, 10) + stroke('M-68,-30H68', 2.5, INK, 0.3) }) +
  solid(block(-14, -66, 28, 36, 8), GOLD, { line: 4, shade: [-1, -4] }) +
  flat(`${oval(0, -51, 5)}M-3,-50H3L5,-38H-5Z`, INK);

/** The lid has ears, so a closed chest looks like a cat in a loaf. */
export const chestLid = (color: string) =>
  both(side => solid(`M${side * 62},-92L${side * 58},-132L${side * 24},-108Z`, color, { shine: null })) +
  solid('M-70,-60C-74,-128 74,-128 70,-60Z', color, { inside: straps(-130, -50) });

const CAGE = arch(0, -20, 240, 280);
export const cageBack = () => flat(CAGE, '#3d3560');
export const cageFront = () =>
  tube(oval(0, -320, 18), 9, IRON) +
  each([[-100], [-58], [58], [100]], x => tube(`M${x},-24V-190Q${x},-276 ${x * 0.1},-298`, 9, IRON, { line: 3.6 })) +
  tube('M-112,-226Q0,-250 112,-226M-120,-78H120', 9, IRON, { line: 3.6 }) +
  tube('M-20,-24V-78M20,-24V-78', 9, IRON, { line: 3.6 }) +
  tube(CAGE, 13, IRON) +
  solid(block(-136, -30, 272, 30, 12), '#6f7aa3');

/** A padlock in the shape of a fish. */
export const fishLock = () =>
  tube('M-11,6V-6C-11,-22 11,-22 11,-6V6', 7, '#d5e0ec', { line: 3.4 }) +
  solid('M22,20L44,4V36ZM-34,20C-20,-8 18,-6 28,20C18,46 -20,48 -34,20Z', GOLD, { line: 4 }) +
  flat(oval(-19, 16, 3.4) + oval(2, 17, 4.5), INK) +
  stroke('M2,18V29', 4);
