// The chat: speech bubbles with tails, the channel tabs, the input, and the cat who fell asleep waiting for a word.
import type { Atlases } from '../kit/atlas.ts';
import { block, oval, place, solid } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { drawCat } from '../parts/cat.ts';
import { shadow, wooden } from '../parts/widgets.ts';
import { tabPicture } from './shapes.ts';

const BUBBLE = 'M32,3H80Q97,3 97,20V52Q97,69 80,69H32Q15,69 15,52V37L3,20L15,22V20Q15,3 32,3Z';

/** The tail points left, or right for the player's own. It lies in the upper corner, which is never stretched. */
function bubble(color: string, isOwn = false) {
  const drawing = solid(BUBBLE, color, { line: 3.6, shade: [0, -5], shine: null });
  return picture(100, 72, isOwn ? place(100, 0, drawing, { scaleX: -1 }) : drawing);
}

const sheet = (color: string) =>
  picture(80, 72, solid(block(3, 3, 74, 66, 16), color, { line: 3.6, ink: wooden.dark, shade: null, shine: null }));

const snorer = () =>
  centred(
    440,
    320,
    shadow(oval(-50, 140, 110, 12), 0.2) +
      place(
        -60,
        138,
        drawCat(() => ({ fur: '#b9c3d6', coat: 'tuxedo', eyes: 'closed', mouth: 'o', cloth: '#ff9db8', tilt: 14 })),
      ) +
      place(70, -146, solid(BUBBLE, '#ffffff', { line: 3, shade: [0, -4], shine: null }), { scale: 1.4 }) +
      caption(148, -98, 'Z z z', 36, { fill: '#8fd0ff' }),
  );

export const chatAtlases: Atlases = {
  chat: {
    taren: bubble('#fffdf4'),
    ziji: bubble('#c9f29a', true),
    xitong: bubble('#5b4a78'),
    zhiding: sheet('#ffe9a8'),
    shuru: sheet('#ffffff'),
    pindao: tabPicture(200, 70),
    jiantou: picture(28, 20, solid('M4,4H24L14,16Z', '#ffb53a', { line: 3.4, shade: null, shine: null })),
    kong: snorer(),
  },
};
