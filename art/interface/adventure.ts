// The pictures of the adventure screens.
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { block, each, flat, GRASS_SHADOW, oval, place, puff, solid, stroke } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { icons } from '../parts/icons.ts';
import { board, filling, groove, medallion } from '../parts/widgets.ts';
import { motifs } from '../skills/motifs.ts';
import { cageBack, cageFront, fishLock } from './adventure-props.ts';

/** What may happen on the road, by the number of its icon. */
const event = (icon: string, color: string) => centred(100, 104, medallion(icon, '', color, { radius: 42 }));

const signpost =
  flat(oval(-6, 76, 34, 8), GRASS_SHADOW, 0.26) +
  solid(block(-20, -10, 20, 86, 6), '#b5703c') +
  solid('M-76,-62H36L78,-22L36,18H-76Q-84,-22 -76,-62Z', '#ffb53a', { line: 5 }) +
  caption(-12, -23, '前进', 44);

/** A cage with two eyes in the dark: who sits in it is not known yet. */
const unknownPrisoner =
  cageBack() +
  flat('M-70,-30C-90,-120 -70,-170 -62,-222L-24,-190H24L62,-222C70,-170 90,-120 70,-30Z', '#1f1a38') +
  each([[-28], [28]], x => flat(oval(x, -146, 15, 19), '#ffe14d')) +
  cageFront() +
  place(0, -62, fishLock());

const halo = (width: number, height: number, radius: number) =>
  picture(
    width,
    height,
    each(
      [
        [18, 0.3],
        [11, 0.6],
        [5, 1],
      ],
      (line, opacity) => stroke(block(10, 10, width - 20, height - 20, radius), line, '#ffe14d', opacity),
    ),
  );

/** The cloud on which an event's joke plays. */
const cloudStage = solid(puff(0, 0, 262, 44, 15), '#ffffff', {
  ink: '#8fb4e8',
  shade: [0, -16],
  shadeColor: '#4b7bd8',
});

const adventure = {
  qianjin: centred(170, 176, signpost),
  glow: halo(200, 84, 28),
  damowangchangjing: picture(704, 128, board(704, 128, { face: '#635d96' })),
  damowangchangjing1: picture(500, 26, groove(500, 26)),
  progress: picture(500, 26, filling(500, 26, '#8fe04a')),
  '010048': halo(716, 136, 28),
  longzi: centred(95, 100, place(0, 48, unknownPrisoner, { scale: 0.28 })),
  maoxianbiwu: picture(330, 128, board(330, 128)),
  maoxianbiwu11: centred(72, 72, place(0, 0, icons.sword(), { scale: 0.95 })),
  cloud: centred(620, 180, cloudStage),
  1: event(icons.flag(), '#b7e88f'),
  21: event(icons.chest(), '#ffe2a8'),
  22: event(icons.piggy(), '#ffd3c4'),
  23: event(icons.luck(), '#ff8a7a'),
  31: event(motifs.drumstick(), '#ffd078'),
  32: event(motifs.bubbles(), '#9bd8ff'),
  51: event(icons.gift(), '#d6b4f7'),
} satisfies Pictures;

export const adventureAtlases: Atlases = { adventure };
