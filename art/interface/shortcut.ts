// The picture of the desktop gift page.
import type { Atlases } from '../kit/atlas.ts';
import { block, each, flat, oval, place, solid, star } from '../kit/draw.ts';
import { picture } from '../kit/picture.ts';
import { drawCat } from '../parts/cat.ts';
import { catFace, icons } from '../parts/icons.ts';
import { glow } from '../parts/landscape.ts';
import { cloud } from '../parts/town.ts';
import { shadow } from '../parts/widgets.ts';

/** The first screen of a phone, with a place for one more picture. */
const app = (x: number, y: number, color: string, icon: string) =>
  place(
    x,
    y,
    solid(block(-31, -31, 62, 62, 16), color, { line: 3.6, shade: [0, -4], shine: [0, 3] }) +
      place(0, 0, icon, { scale: 0.72 }),
  );
// The cat reaches in from below, so this one fills its frame.
const desktop = picture(
  560,
  420,
  place(
    280,
    210,
    place(0, 10, glow(0, 0, 205, '#fff0a8', 0.9), { scaleX: 1.34 }) +
      each(
        [
          [-214, -96, 17],
          [-238, 62, 12],
          [206, -122, 14],
          [244, 20, 18],
          [-176, -158, 9],
        ],
        (x, y, r) => flat(star(x, y, r, r * 0.3, 4), '#ffffff'),
      ) +
      place(
        0,
        0,
        shadow(block(-132, -186, 270, 390, 40), 0.25) +
          solid(block(-135, -195, 270, 390, 40), '#5a6288', { line: 6, shade: [0, -7], shine: [4, 6] }) +
          solid(block(-116, -170, 232, 330, 20), '#7fd0f7', {
            line: 4,
            shade: null,
            shine: null,
            inside:
              cloud(-60, 66, 0.7, 0.8) +
              cloud(70, 20, 0.6, 0.7) +
              flat('M-130,112Q-40,70 130,118V190H-130Z', '#a9de6e'),
          }) +
          flat(block(-28, -184, 56, 7, 3.5), '#2f3557') +
          flat(oval(0, 178, 9), '#2f3557') +
          app(-70, -120, '#c9a2f5', icons.chat()) +
          app(0, -120, '#ffd078', icons.mail()) +
          app(70, -120, '#b7e88f', icons.calendar()) +
          app(-70, -44, '#ffffff', icons.dice()) +
          app(70, -44, '#ffb3a7', icons.shop()),
        { turn: -4 },
      ) +
      place(
        6,
        -34,
        flat(star(0, 0, 92, 66, 16), '#fff6b8', 0.85) +
          shadow(block(-54, -48, 112, 112, 28), 0.3) +
          solid(block(-56, -56, 112, 112, 28), '#ffb53a', { line: 5, shade: [0, -7], shine: [0, 6] }) +
          place(0, 4, catFace('#fff3df'), { scale: 1.72 }),
        { turn: 5 },
      ) +
      place(
        164,
        236,
        // Its arm is long enough for what it wants.
        drawCat(() => ({ fur: '#9aa6ba', eyes: 'happy', mouth: 'smile', turn: -0.5, armL: [-106, -208, -104, -60] }), {
          line: 1.1,
          outer: 3,
        }),
      ),
  ),
);

/**
 * All of the drawing is placed from the frame's middle, at (280,210). The small apps stand 70
 * apart across and 76 down, and the gap at (0,-44) is where the large cat icon sits, a little off
 * the grid at (6,-34). The cat is painted last, so its arm lies over the phone. Its feet are at
 * 210 + 236 = 446, below the frame's 420, which hides them. Its paw lands at about (58,28), by the
 * icon's lower right corner. Moving the icon, the cat or the arm alone would break that reach.
 */
export const shortcutAtlases: Atlases = { activity: { zhuomian: desktop } };
