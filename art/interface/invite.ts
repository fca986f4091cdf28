// The pictures of the invitation and share pages.
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { block, both, each, flat, oval, place, silhouette, solid, star, stroke } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import type { Cat } from '../parts/cat.ts';
import { catFace } from '../parts/icons.ts';
import { glow } from '../parts/landscape.ts';
import { board, shadow, wooden } from '../parts/widgets.ts';
import { catHead } from './shapes.ts';

/** A stage with its curtains open: for gifts, and those who show them. */
export const festivity = () => {
  // The 345 written out in the rays, the glow, the boards and the string is half this width, so a
  // new width means changing those numbers too.
  const [width, height, floor] = [690, 620, 470];
  const rays = Array.from({ length: 14 }, (_, i) => {
    // Fourteen rays stand about 25.7 degrees apart and each covers 13, so the gaps are nearly as
    // wide as the rays. Ray 0 becomes M345,330L1145,330L1124,510Z.
    const turn = (from: number) => ((i * 360) / 14 + from) * (Math.PI / 180);
    // A reach of 800 is well beyond the 477 or so from the rays' centre to the farthest corner, so
    // no ray ends within the picture.
    const far = (angle: number) =>
      `${Math.round(345 + 800 * Math.cos(angle))},${Math.round(330 + 800 * Math.sin(angle))}`;
    return flat(`M345,330L${far(turn(0))}L${far(turn(13))}Z`, '#ffffff', 0.28);
  }).join('');
  // Drawn once, for the left edge. For side 1 the origin moves to the right edge and scaleX
  // becomes -1, which turns the same path inwards. The path begins at -20 so that its outer
  // outline falls beyond the picture. The yellow tie lies at the cloth's waist, near y 236.
  const curtain = (side: -1 | 1) =>
    place(
      side < 0 ? 0 : width,
      0,
      solid('M-20,-20H128C126,110 96,190 24,236C44,330 40,420 30,500H-20Z', '#e8564f', {
        line: 5,
        shade: [-8, -4],
        shine: null,
        inside: stroke(
          'M28,-10C28,100 18,170 6,224M72,-10C70,100 52,170 22,226M10,260C18,340 16,420 10,500',
          9,
          '#a8323a',
          0.45,
        ),
      }) + solid(block(-20, 220, 58, 26, 12), '#ffd23f', { line: 4, shade: [0, -4], shine: null }),
      { scaleX: -side, scaleY: 1 },
    );
  const flags = Array.from({ length: 9 }, (_, i) => {
    const x = 129 + i * 54;
    // Half a sine wave lowers the flags from 62 at the ends to 88 in the middle. The string in the
    // scene is a separate curve that sags from 52 to 79, so change the two together.
    const y = 62 + 26 * Math.sin((i / 8) * Math.PI);
    return solid(
      `M${x - 21},${y - 5}H${x + 21}L${x},${y + 38}Z`,
      ['#8fe04a', '#5cc0ff', '#ffffff', '#ff8ab8'][i % 4]!,
      {
        line: 3.6,
        shade: [0, -4],
        shine: null,
      },
    );
  }).join('');
  // Each slip is drawn around its own origin, so its turn spins it in place.
  const confetti = each(
    [
      [180, 170, 20, '#5cc0ff'],
      [236, 236, -30, '#ff8ab8'],
      [470, 160, 40, '#8fe04a'],
      [520, 250, -12, '#5cc0ff'],
      [300, 150, 8, '#ffffff'],
      [410, 226, -40, '#ff6f61'],
      [200, 330, 30, '#8fe04a'],
      [500, 356, 16, '#ff8ab8'],
    ],
    (x, y, turn, color) => place(x, y, flat(block(-9, -5, 18, 10, 3), color), { turn }),
  );
  const boards = `M0,${floor + 44}H${width}M0,${floor + 92}H${width}M120,${floor}L70,${height}M345,${floor}V${height}M570,${floor}L620,${height}`;
  // The order is the depth: the floor covers the lower rays, the curtains reach down to 500 in
  // front of a floor that begins at 470, and the string and flags cross the tops of the curtains.
  const scene =
    rays +
    glow(345, 330, 270, '#fff8cc', 0.95) +
    confetti +
    flat(`M0,${floor}H${width}V${height}H0Z`, wooden.face) +
    flat(`M0,${floor}H${width}V${floor + 14}H0Z`, wooden.light) +
    stroke(boards, 3.4, wooden.dark, 0.5) +
    stroke(`M0,${floor}H${width}`, 4.5) +
    both(curtain) +
    stroke('M100,52Q345,106 590,52', 4) +
    flags;
  return picture(
    width,
    height,
    shadow(block(4, 10, width - 8, height - 12, 30)) +
      solid(block(4, 4, width - 8, height - 14, 30), '#ffcf5a', { line: 6, shade: null, shine: null, inside: scene }),
  );
};

/** Cats behind a banner, as friends who could be invited. */
const crowd = () => {
  // The list runs from back to front. The middle cat is the largest and comes last, so it lies
  // over its neighbours where they meet.
  const guests: readonly (readonly [cat: Cat, x: number, y: number, scale: number, turn: number])[] = [
    [{ fur: '#9aa6ba', eyes: 'happy', mouth: 'smile' }, -232, 34, 0.68, -7],
    [{ fur: '#fff3df', coat: 'patch', coatColor: '#5a4638', eyes: 'big', mouth: 'w' }, 232, 34, 0.68, 7],
    [
      { fur: '#6d5a7a', coat: 'tuxedo', coatColor: '#ffffff', eyes: 'wink', eyes2: 'open', mouth: 'smirk' },
      -126,
      20,
      0.78,
      4,
    ],
    [{ fur: '#f3c98b', coat: 'rings', coatColor: '#c98a4b', eyes: 'open', mouth: 'shout' }, 126, 20, 0.78, -4],
    [{ fur: '#f7a845', eyes: 'happy', mouth: 'grin' }, 0, 30, 0.96, 0],
  ];
  // Adding 88 puts the heads' origins between 108 and 122, close to the lower edge at 118, and the
  // heads rise from there.
  return centred(
    640,
    236,
    place(0, 20, glow(0, 0, 100, '#fff0a8', 0.9), { scaleX: 3, scaleY: 1 }) +
      guests.map(([cat, x, y, scale, turn]) => place(x, y + 88, catHead(cat), { scale, turn })).join('') +
      each(
        [
          [-296, -46, 12],
          [298, -60, 14],
          [-186, -88, 9],
          [190, -86, 10],
        ],
        (x, y, r) => flat(star(x, y, r, r * 0.3, 4), '#ffffff'),
      ),
  );
};

/**
 * The opacity belongs to the group, so overlapping parts of the silhouette do not add up to darker
 * patches.
 */
const nobody = centred(
  100,
  100,
  flat(oval(0, 0, 48), '#f3ddb4') +
    place(0, 6, `<g opacity=".5">${silhouette(catFace(), 0, '#b98a5a')}</g>`, { scale: 1.3 }) +
    caption(0, 4, '?', 40, { fill: '#fff6e2', outline: 0 }),
);

const invitefriend = {
  haoyou: crowd(),
  kongwei: nobody,
  jindu: centred(66, 62, place(0, 3, catFace(), { scale: 1.06 })),
  kapian: picture(160, 160, board(160, 160, { radius: 20, edge: 8, face: '#fff8e8' })),
} satisfies Pictures;

/**
 * The constant's name is also the atlas name, so renaming one renames the other.
 */
export const inviteAtlases: Atlases = { invitefriend };
