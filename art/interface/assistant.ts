// The pictures of the assistant and resonance screens, and of the row of a combination.
import { fisher } from '../heroes/archers.ts';
import { conductor } from '../heroes/mages.ts';
import type { Atlases } from '../kit/atlas.ts';
import { block, both, each, flat, oval, place, puff, solid, star, stroke } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { type Cat, drawCat } from '../parts/cat.ts';
import { icons } from '../parts/icons.ts';
import { filling, groove, ribbon, sign, wooden } from '../parts/widgets.ts';
import { buttonPicture, castMember } from './shapes.ts';

const cheerleader = (fur: string, pompom: string) =>
  drawCat(
    (): Cat => ({
      fur,
      eyes: 'squeezed',
      mouth: 'shout',
      cloth: pompom,
      armL: [-92, -96, -66, -66],
      armR: [92, -96, 66, -66],
      frontR: both(side => solid(puff(side * 100, -104, 26, 26), pompom)),
    }),
    { line: 1.8, outer: 4.4 },
  );

const note = (x: number, y: number, color: string, turn: number) =>
  place(x, y, stroke('M9,0V-36Q14,-24 24,-22', 5, color) + flat(oval(0, 0, 11, 8), color), { turn });

/** The stage of the assistants' choir. */
const choirStage = () => {
  const curtain = (side: -1 | 1) =>
    place(
      333 + side * 333,
      0,
      solid('M-10,-10H130C124,120 84,220 34,270C60,350 66,440 62,500H-10Z', '#e8564f', {
        inside: stroke('M84,0Q76,150 20,262M38,0Q36,150 6,256M22,290Q34,400 28,500', 4, '#b83a3f'),
      }) + solid(block(-10, 260, 54, 18, 8), '#ffcb3d', { line: 3.6 }),
      { scaleX: -side, scaleY: 1 },
    );
  return picture(
    666,
    620,
    solid(block(3, 3, 660, 614, 18), '#4b4a9c', {
      shade: null,
      shine: null,
      inside:
        flat('M270,0H396L580,500H86Z', '#fff6c0', 0.14) +
        flat(block(0, 470, 666, 160, 0), '#d99a5a') +
        stroke('M0,470H666M0,510H666M0,562H666', 3.4, wooden.dark) +
        each(
          [
            [130, 230, '#ffe14d', -14],
            [540, 210, '#8fd4ff', 10],
            [112, 420, '#ff8ab0', 8],
            [556, 420, '#8fe04a', -10],
          ],
          note,
        ) +
        both(curtain),
    }),
  );
};

export const assistantAtlases: Atlases = {
  combination: {
    jia: centred(22, 22, stroke('M-6,0H6M0,-6V6', 5, '#c98a4b')),
    liang: picture(
      120,
      120,
      flat(block(2, 2, 116, 116, 18), '#fff2a0') +
        stroke(block(3, 3, 114, 114, 18), 5, '#ffb53a') +
        flat(star(101, 101, 12, 4, 4), '#ffb53a'),
    ),
  },
  assistant: {
    jia: centred(56, 56, place(0, 0, icons.plus(), { scale: 0.8 })),
    mingpai: picture(300, 50, ribbon(300, 50, '', { color: '#4a9fe0' })),
    gongming: buttonPicture(176, 76, 'purple', '共鸣', { icon: icons.bell(), iconScale: 0.85, size: 30 }),
    laladui: picture(
      196,
      102,
      place(50, 94, cheerleader('#f9a642', '#ff8ab0'), { scale: 0.34, turn: -4 }) +
        place(144, 94, cheerleader('#ffffff', '#5cc0ff'), { scale: 0.34, turn: 4 }),
    ),
  },
  resonate: {
    wutai: choirStage(),
    // A conductor without a choir: no assistants have joined yet.
    kongchang: picture(360, 360, castMember(conductor, 180, 290, 1) + sign(180, 328, '招募小伙伴', { size: 28 })),
    shuijiao: picture(220, 170, castMember(fisher, 104, 158, 0.56) + caption(186, 30, 'Zz', 28)),
    jindu: picture(300, 34, groove(300, 34)),
    jindu$bar: picture(300, 34, filling(300, 34, '#8fe04a')),
    xiaohao: picture(270, 56, flat(block(1, 4, 268, 48, 24), '#3a2212')),
    jiantou: centred(60, 60, solid('M-22,-10H0V-22L24,0L0,22V10H-22Z', '#8fe04a', { line: 4, shade: [0, -4] })),
  },
};
