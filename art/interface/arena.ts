// The arena is a giant cat tree in a stadium. Its platforms are the four things that cats like best to sit in or on.
import type { Atlases } from '../kit/atlas.ts';
import { block, both, dark, flat, light, oval, place, polygon, solid, star, stroke, UNSHADED } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { icons, PART } from '../parts/icons.ts';
import { band, STAGE } from '../parts/landscape.ts';
import { paper, shadow } from '../parts/widgets.ts';
import { arenaRing } from '../scenes/arena-ring.ts';
import { buttonPicture, medallionButton } from './shapes.ts';

/** A platform is drawn round x 0. Its hero stands at y 32, and the plate in front takes name and power. */
const platform = (drawing: string) =>
  picture(
    288,
    134,
    place(144, 0, drawing + solid(block(-108, 56, 216, 64, 14), paper.face, { line: 3.6, ...UNSHADED })),
  );

const drum = (side: string, top: string, inside = '') =>
  solid('M-128,32V106C-128,137 128,137 128,106V32Z', side, { inside }) + solid(oval(0, 32, 128, 24), top, UNSHADED);

const cushion = () =>
  both(side => solid(polygon([side * 126, 84], [side * 140, 122], [side * 116, 122]), '#ffd23f', PART)) +
  solid('M-112,10Q0,0 112,10Q146,18 132,66Q138,128 104,128H-104Q-138,128 -132,66Q-146,18 -112,10Z', '#ff8fa8') +
  flat(oval(0, 32, 96, 15), dark('#ff8fa8', 0.16));

const carton = () =>
  solid(polygon([-104, 10], [104, 10], [124, 44], [-124, 44]), '#a8723c', UNSHADED) +
  both(side =>
    solid(polygon([side * 104, 10], [side * 132, 4], [side * 140, 34], [side * 124, 44]), '#ecc088', UNSHADED),
  ) +
  solid(block(-124, 44, 248, 86, 5), '#dca868', { inside: flat(block(-20, 40, 40, 96, 0), '#f6e0b0') });

const fishTin = () =>
  drum('#5cc0ff', '#e3ecf5', stroke('M-128,44C-128,76 128,76 128,44', 9, '#ffffff')) +
  stroke(oval(0, 32, 106, 16), 3, '#9fb0c4') +
  stroke(oval(-84, 31, 15, 6), 4);

const basket = () =>
  drum(
    '#e2aa68',
    '#9fdc7a',
    Array.from({ length: 13 }, (_, i) =>
      stroke(`M${i * 22 - 140},40l16,96M${i * 22 - 124},40l-16,96`, 3, '#b57c45'),
    ).join(''),
  ) + flat(oval(0, 33, 100, 15), light('#9fdc7a'));

const podium = () => drum('#e8564f', '#ffd23f') + both(side => flat(star(side * 96, 32, 11), '#fff6c8'));

const roundButton = (icon: string, label: string, color: string) =>
  medallionButton(128, 132, icon, label, color, { radius: 50, size: 28, scale: 1.25 });

const POST = { x: 456, width: 124 };
const ROPE_STEP = 26;

/**
 * The stadium, paled so that the contestants stand out, and the cat tree's post, wound with rope and well scratched.
 */
export function arenaStadium(): string {
  const rope = Array.from({ length: (STAGE.bottom - STAGE.top) / ROPE_STEP - 1 }, (_, i) =>
    solid(block(POST.x, STAGE.top + i * ROPE_STEP, POST.width, ROPE_STEP + 4, 14), i % 9 < 2 ? '#ffb0a0' : '#f0d59c', {
      line: 3.4,
      ink: '#96704f',
      shade: [-10, -4],
      shine: [0, 4],
    }),
  );
  const scratches = [150, 470, 790, 1110].map(y =>
    [0, 16, 32].map(dx => stroke(`M${POST.x + 36 + dx},${y}q10,30 2,62`, 4, '#96704f')).join(''),
  );
  return (
    arenaRing() +
    band(STAGE.top, STAGE.bottom, [0, '#fff6e2', 0.05], [0.35, '#fff6e2', 0.45], [1, '#fff6e2', 0.1]) +
    shadow(block(POST.x + 14, STAGE.top, POST.width, STAGE.bottom - STAGE.top, 0), 0.12) +
    rope.join('') +
    scratches.join('')
  );
}

export const arenaAtlases: Atlases = {
  arena: {
    jingjichang_03: platform(basket()),
    jingjichang_04: platform(fishTin()),
    jingjichang_05: platform(carton()),
    jingjichang_06: platform(cushion()),
    jingjichang_ziji: platform(podium()),
    9: buttonPicture(190, 76, 'orange', '返回', { icon: icons.back(), iconScale: 0.7, size: 32 }),
    paihang: roundButton(icons.cup(), '排行榜', '#8fd0ff'),
    jiangli: roundButton(icons.gift(), '奖励', '#ffc2d6'),
    jiantou: centred(64, 52, solid('M-27,-9H2V-21L28,0L2,21V9H-27Z', '#ffb53a', PART)),
  },
};
