// The cards and tabs of the hero roster and codex.
import type { Atlases } from '../kit/atlas.ts';
import { block, flat, mix, oval, place, solid } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { icons } from '../parts/icons.ts';
import { BUTTON, knob, RANK, rankBadge, shadow } from '../parts/widgets.ts';
import { tabPicture } from './shapes.ts';

/** A hero's card in the codex: room for a name above, and a stage to stand on below. */
const card = (rank: keyof typeof RANK) => {
  const color = RANK[rank];
  const [w, h] = [139, 208];
  const rays = Array.from({ length: 12 }, (_, i) =>
    place(w / 2, 118, flat('M-12,-150L0,0L12,-150Z', '#ffffff', 0.22), { turn: i * 30 }),
  );
  return picture(
    145,
    220,
    place(
      3,
      3,
      shadow(block(0, 6, w, h, 20)) +
        solid(block(0, 0, w, h, 20), color, { shade: [0, -6], shine: [0, 5] }) +
        solid(block(9, 9, w - 18, h - 18, 13), mix(color, '#ffffff', 0.62), {
          line: 3,
          shade: null,
          shine: null,
          inside:
            rays.join('') +
            flat(oval(w / 2, h + 6, 96, 50), mix(color, '#ffffff', 0.3)) +
            flat(oval(w / 2, h - 32, 46, 10), mix(color, '#5c1f3a', 0.25), 0.4),
        }),
    ),
  );
};

const tab = (rank: keyof typeof RANK) =>
  tabPicture(180, 74, '', { emblem: place(0, 0, rankBadge(rank), { scale: 1.3 }) });

export const heroCodexAtlases: Atlases = {
  herolist: {
    'tujian-1': card('SSR'),
    'tujian-2': card('SR'),
    'tujian-3': card('R'),
    tujian: centred(64, 70, knob(28, BUTTON.green[0], place(2, 0, icons.arrow(), { scale: 0.86 }))),
    ssr: tab('SSR'),
    sr: tab('SR'),
    R: tab('R'),
  },
};
