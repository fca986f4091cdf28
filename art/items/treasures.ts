// Talismans and pets. Talismans are drawn in a box of 64 x 64 around (0,0). Pets are cats
// (see parts/cat.ts) with the ears and colours of other animals.
import type { PetName, TalismanName } from '../../content/treasure-cast.ts';
import {
  block,
  bold,
  both,
  each,
  flat,
  hoop,
  INK,
  oval,
  PUPIL,
  place,
  puff,
  solid,
  star,
  stroke,
  tube,
  withLine,
} from '../kit/draw.ts';
import { standing } from '../kit/picture.ts';
import { type Cat, drawCat } from '../parts/cat.ts';
import { avatarOf } from '../parts/figure.ts';
import { BODY, catFace, fish, gold, PART, red } from '../parts/icons.ts';

const tilted = (drawing: string, turn: number) => place(0, 0, drawing, { turn });
const feather = (color: string) =>
  solid('M0,0C-7,-12 -6,-26 0,-32C6,-26 7,-12 0,0Z', color, { ...PART, line: 2.6 }) +
  flat(oval(0, -23, 3, 4), '#ffe14d') +
  flat(oval(0, -23, 1.4, 2), '#3f6fd0');

export const TALISMANS: Record<TalismanName, () => string> = {
  sunBow: () =>
    stroke('M-8,-29L-8,29', 2.6, '#fff6e2') +
    tube('M-8,-29C12,-26 24,-12 18,0C24,12 12,26 -8,29', 9, '#ff8a2e', { line: 3.4, shine: 0.4 }) +
    solid(star(16, 0, 15, 10, 10), gold, BODY) +
    flat(oval(16, 0, 6), '#fff6c0') +
    tube('M-26,0H6', 5, red, { line: 3, shine: 0 }),
  dagger: () =>
    tilted(
      solid('M-8,8C-12,-10 -6,-26 4,-32C8,-18 10,-4 8,8Z', '#b98cff', BODY) +
        stroke('M0,4C-2,-8 0,-18 3,-24', 2.6, '#f0e2ff') +
        solid('M-18,6Q0,14 18,6L16,14Q0,22 -16,14Z', '#5a3f9f', BODY) +
        tube('M0,16V27', 9, '#3d2f6a', { line: 3.4, shine: 0.3 }) +
        solid(oval(0, 11, 4.5), '#ff8ad0', { ...PART, line: 2.6 }),
      30,
    ),
  crossbow: () =>
    tilted(
      solid(block(-7, -12, 14, 40, 4), '#b5703c', BODY) +
        tube('M-27,-6C-18,-24 18,-24 27,-6', 8, '#8a5a2e', { line: 3.4, shine: 0.3 }) +
        stroke('M-27,-6L0,6L27,-6', 2.6, '#fff6e2') +
        each(
          [[-4], [0], [4]],
          x =>
            stroke(`M${x},4V-30`, 3.4, '#ffe98a') +
            solid(`M${x - 3},-27L${x},-34L${x + 3},-27Z`, '#cfdbe8', { ...PART, line: 2 }),
        ) +
        solid(block(-10, 12, 20, 9, 3), gold, PART),
      -20,
    ),
  heartPearl: () =>
    solid('M-27,12C-24,26 24,26 27,12L18,18Q0,24 -18,18Z', gold, BODY) +
    solid(oval(0, -3, 22), '#ff8ab8', BODY) +
    solid('M0,10C-18,-2 -16,-16 -8,-16C-3,-16 0,-12 0,-9C0,-12 3,-16 8,-16C16,-16 18,-2 0,10Z', '#fff0f5', {
      ...PART,
      line: 2.6,
    }) +
    flat(oval(-10, -14, 4, 3), '#ffffff'),
  umbrella: () =>
    tube('M0,-16V22Q0,30 8,29', 6, '#b5703c', { line: 3.2, shine: 0 }) +
    solid('M-30,2C-28,-36 28,-36 30,2Q22,-5 15,2Q7,-5 0,2Q-7,-5 -15,2Q-22,-5 -30,2Z', '#5fb0e8', {
      ...BODY,
      inside: flat('M0,-40Q-14,-18 -15,8H15Q14,-18 0,-40Z', '#fff6e2'),
    }) +
    solid(oval(0, -28, 4), gold, PART) +
    place(0, -12, fish('#ff8a2e', 0.34)),
  featherFan: () =>
    [-50, -25, 0, 25, 50]
      .map((turn, i) =>
        place(0, 14, feather(['#ff6f61', '#ff9a2e', '#ffcb3d', '#ff9a2e', '#ff6f61'][i]!), { turn, scale: 1.24 }),
      )
      .join('') +
    solid('M-12,10Q0,2 12,10L6,22H-6Z', gold, BODY) +
    tube('M0,20V29', 6, '#b5703c', { line: 3.2, shine: 0 }) +
    solid(oval(0, 13, 4), red, { ...PART, line: 2.6 }),
  robe: () =>
    solid('M-11,-27Q0,-18 11,-27L29,-14L23,2L15,-3L20,26Q0,32 -20,26L-15,-3L-23,2L-29,-14Z', '#fff0c8', {
      ...BODY,
      inside: flat('M-40,16Q0,8 40,16V40H-40Z', gold),
    }) +
    stroke('M-10,-25L0,-8L10,-25', 4, red) +
    place(0, 5, catFace('#f9a642'), { scale: 0.4 }),
  cloudWand: () =>
    tilted(
      tube('M0,29V-2', 7, '#fff6e2', { line: 3.4 }) +
        solid(puff(0, -14, 19, 14, 8, 0.3), '#ffc2e0', {
          ...BODY,
          inside: flat('M-30,-14Q-8,-24 8,-14T30,-16V10H-30Z', '#b9e3ff'),
        }) +
        solid(star(14, -24, 7, 3.2), '#ffe14d', { ...PART, line: 2.6 }),
      26,
    ),
  flute: () =>
    tilted(
      tube('M-27,0H27', 13, '#6fd0c0', { line: 3.6, shine: 0.5 }) +
        each([[-8], [0], [8], [16]], x => flat(oval(x, 0, 2.4), '#2f6a6a')) +
        stroke('M-20,-6V6M23,-6V6', 3, '#e6fff8') +
        stroke('M-24,5Q-30,16 -24,24', 3, red),
      -30,
    ) +
    solid('M12,-30C2,-29 -2,-21 1,-15C5,-9 13,-9 17,-14C11,-14 7,-17 7,-22C7,-26 9,-29 12,-30Z', '#ffe27a', {
      ...PART,
      line: 2.8,
    }),
  fireBook: () =>
    solid(
      'M-12,-14C-16,-26 -4,-28 -2,-34C6,-28 4,-24 8,-22C12,-26 12,-28 12,-30C20,-22 20,-12 14,-8Z',
      '#ff9a2e',
      BODY,
    ) +
    solid(block(-22, -14, 44, 40, 5), '#c8342c', BODY) +
    solid(block(-18, 18, 40, 8, 3), '#fff6e2', PART) +
    solid(oval(1, 2, 11), gold, PART) +
    solid('M1,-6C7,0 8,4 7,7C5,12 -3,12 -5,7C-6,3 -3,2 -2,-1C0,0 1,-3 1,-6Z', '#ff6a3a', { ...PART, line: 2.4 }),
  shield: () =>
    solid('M-25,-22Q-12,-18 0,-30Q12,-18 25,-22V2Q20,22 0,31Q-20,22 -25,2Z', '#a5302a', BODY) +
    solid(
      'M-8,16C-18,8 -14,-6 -8,-8C-8,-4 -4,-4 -4,-8C-4,-14 0,-18 4,-20C4,-12 14,-8 14,2C14,10 8,16 4,18Z',
      '#ff9a2e',
      PART,
    ) +
    solid(oval(1, 8, 6, 7), '#ffe98a', { ...PART, line: 0 }) +
    flat(oval(-3, 6, 1.8, 2.4), INK) +
    flat(oval(5, 6, 1.8, 2.4), INK),
  axe: () =>
    tilted(
      tube('M0,29V-26', 7, '#b5703c', { line: 3.4, shine: 0.3 }) +
        solid('M3,-28C18,-34 28,-24 28,-12C28,0 18,8 3,2Q8,-12 3,-28Z', gold, BODY) +
        solid('M-3,-24L-20,-20L-18,-6L-3,-2Z', '#f0a428', BODY) +
        solid(oval(0, -13, 5), red, { ...PART, line: 2.6 }) +
        stroke('M14,-24Q20,-12 14,-2', 2.4, '#fff6c0'),
      24,
    ),
  lute: () =>
    tilted(
      solid('M-16,28C-26,10 -20,-20 -8,-28C-2,-20 4,-18 16,-28C22,-10 24,12 14,28Q0,32 -16,28Z', '#e8643a', {
        ...BODY,
        inside: flat('M-8,30C-14,10 -10,-10 -4,-20Q2,-16 8,-20C12,-6 12,14 8,30Z', '#8a3322'),
      }) +
        stroke('M-5,-16V24M0,-15V24M5,-16V24', 2, '#ffe98a') +
        solid(block(-14, 16, 28, 7, 3), gold, PART),
      14,
    ) + solid('M-24,-12C-28,-20 -22,-22 -22,-28C-16,-22 -14,-16 -18,-10Z', '#ff9a2e', { ...PART, line: 2.8 }),
  jadePendant: () =>
    stroke('M0,-31V-22M0,22V30', 4, red) +
    solid(oval(0, 0, 23), '#8fe0a8', BODY) +
    solid('M-12,8C-14,-8 -2,-16 10,-12L14,-6L8,-5C16,2 12,12 2,12C8,8 6,2 0,2C2,8 -4,14 -12,8Z', '#e6fff0', {
      ...PART,
      line: 2.6,
    }) +
    flat(oval(6, -8, 1.6), INK) +
    stroke('M-4,24V31M4,24V31', 3, red),
  scroll: () =>
    solid(block(-18, -18, 40, 38, 3), '#ffe9b0', BODY) +
    place(2, 0, stroke('M-8,-10H8M-8,-10V4M8,-10V4M-8,4Q0,12 8,4M0,-10V8', 3.4, '#c8342c')) +
    solid(block(-27, -28, 54, 12, 6), '#7a3fc0', BODY) +
    solid(block(-27, 17, 54, 12, 6), '#7a3fc0', BODY) +
    solid(oval(-27, -22, 4.5), gold, { ...PART, line: 2.6 }) +
    solid(oval(27, 23, 4.5), gold, { ...PART, line: 2.6 }),
};

// ---- pets
const upright = (path: string, inside: string, color: string) =>
  both(side =>
    place(0, 0, solid(path, color, { shine: [4, 4] }) + flat(inside, '#ffb3ab'), { scaleX: side, scaleY: 1 }),
  );
/** Ears like a bear's: round, on the upper corners of the head. */
const roundEars = (color: string, inside: string) =>
  both(
    side =>
      solid(oval(side * 66, -194, 26, 25), color, { shine: [3, 4] }) + flat(oval(side * 64, -190, 14, 13), inside),
  );
const longEars = (color: string) =>
  upright(
    'M-62,-176C-92,-214 -96,-290 -66,-300C-36,-300 -22,-230 -26,-186Z',
    'M-56,-190C-74,-220 -78,-274 -64,-284C-48,-282 -38,-228 -40,-192Z',
    color,
  );
const floppyEars = (color: string) =>
  both(side =>
    place(
      side * 74,
      -186,
      solid('M-18,-10C14,-26 44,2 42,46C40,70 16,74 4,56C-8,38 -22,14 -18,-10Z', color, { shade: [-3, -7] }),
      { scaleX: side, scaleY: 1 },
    ),
  );
const plump = { wide: 8, stance: 26, tail: '' } as const;

/** Most pets are built as a cat; the butterfly and the bird are drawings of their own. */
type Animal = { cat: () => Cat } | { drawing: () => string };
const pet = (fur: string, cat: () => Cat): Animal => ({
  cat: () => ({ ...plump, fur, cloth: fur, dress: flat(oval(0, -40, 30, 30), '#ffffff', 0.5), ...cat() }),
});

const animals: Record<PetName, Animal> = {
  rabbit: pet('#ffffff', () => ({
    coat: 'plain',
    ears: longEars('#ffffff'),
    eyes: 'big',
    eyeColor: '#e8567f',
    armR: [44, -50, 56, -58],
    frontR: place(
      4,
      -50,
      solid('M-14,-8C-8,-20 12,-20 16,-8C14,8 2,22 -4,28C-12,20 -18,4 -14,-8Z', '#ff9a2e', {
        inside: stroke('M-16,0H-4M4,8H14', 3, '#d8741a'),
      }) + solid('M0,-16L-10,-32L0,-28L6,-38L8,-26L18,-28L8,-14Z', '#7fd04a', { line: 4, shine: null }),
    ),
    tailTip: solid(oval(50, -26, 16), '#ffffff', { shine: null }),
  })),
  monkey: pet('#b5784a', () => ({
    coat: 'mask',
    coatColor: '#ffe3c0',
    ears: both(
      side =>
        solid(oval(side * 92, -136, 23, 25), '#b5784a', { shine: null }) +
        flat(oval(side * 92, -134, 13, 15), '#ffe3c0'),
    ),
    mouth: 'grin',
    mask: place(
      0,
      -172,
      flat(oval(0, 0, 14, 10), '#ffffff') + flat(oval(0, 0, 6, 7), '#8a4be0') + stroke(oval(0, 0, 14, 10), 3.6),
    ),
    hat: solid('M-12,-200C-16,-222 0,-226 4,-234C12,-224 14,-212 12,-200Z', '#b5784a', { line: 4, shine: null }),
    tail: 'M44,-26C90,-20 112,-60 86,-84C70,-96 58,-76 74,-70',
  })),
  sheep: pet('#fff4e0', () => ({
    coat: 'plain',
    muzzle: '#ffe3c8',
    head: 'slim',
    eyes: 'closed',
    ears: both(side =>
      place(side * 84, -158, solid('M0,-12C26,-18 44,0 42,14C24,22 6,16 -4,6Z', '#ffdcc0', { shine: null }), {
        scaleX: side,
        scaleY: 1,
      }),
    ),
    hood: solid(puff(0, -150, 98, 76, 13, 0.3), '#ffffff', { shade: [-6, -9], shine: null }),
    hat: solid(puff(0, -200, 56, 26, 9, 0.3), '#ffffff', { shade: [-3, -6], shine: null }),
    body: solid(puff(0, -44, 58, 38, 12, 0.3), '#ffffff', { shade: [-5, -8], shine: null }),
    boot: '#6a5a6a',
    leg: '#6a5a6a',
    glove: '#ffe3c8',
  })),
  dog: pet('#f2c078', () => ({
    coat: 'half',
    coatColor: '#fff3df',
    ears: floppyEars('#b5703c'),
    eyes: 'big',
    mouth: 'smile',
    over:
      solid('M-34,-88Q0,-66 34,-88L36,-74Q0,-52 -36,-74Z', '#e8564f', { line: 3.8, shine: null }) +
      solid(oval(0, -60, 9), '#ffcb3d', { line: 3.4, shine: [1, 2] }),
    tail: 'M46,-30C72,-30 84,-52 76,-72',
  })),
  butterfly: { drawing: butterfly },
  bear: pet('#a9764a', () => ({
    head: 'chubby',
    coat: 'mask',
    coatColor: '#ffe3c0',
    ears: roundEars('#a9764a', '#ffc9a0'),
    eyes: 'big',
    mouth: 'w',
    wide: 16,
    armL: [-36, -52, -60, -58],
    armR: [36, -52, 60, -58],
    frontR:
      place(
        0,
        -48,
        solid('M-22,-14H22C30,6 22,22 0,22C-22,22 -30,6 -22,-14Z', '#ffcb3d', { shade: [-3, -5] }) +
          solid(block(-26, -24, 52, 13, 5), '#b5703c', { line: 4, shine: null }) +
          flat('M-12,-12V2Q-7,8 -3,2V-12ZM4,-12V-4Q8,0 12,-4V-12Z', '#f08a1a'),
      ) +
      solid(oval(-34, -44, 14, 13), '#a9764a', { shade: [-2, -4], shine: null }) +
      solid(oval(34, -44, 14, 13), '#a9764a', { shade: [-2, -4], shine: null }),
  })),
  reindeer: pet('#d99a62', () => ({
    coat: 'mask',
    coatColor: '#fff0d6',
    ears: both(side =>
      place(side * 78, -174, solid('M-6,8C0,-20 28,-30 44,-22C40,0 20,14 -6,8Z', '#d99a62', { shine: null }), {
        scaleX: side,
        scaleY: 1,
      }),
    ),
    hood: both(
      side =>
        tube(
          `M${side * 34},-190C${side * 40},-230 ${side * 74},-236 ${side * 78},-282M${side * 54},-232C${side * 50},-250 ${side * 44},-262 ${side * 42},-276M${side * 68},-248C${side * 84},-252 ${side * 96},-262 ${side * 102},-274`,
          12,
          '#a86d36',
          { shine: 0.2 },
        ) +
        each(
          [
            [78, -284, '#ff6f8f'],
            [42, -278, '#ffe14d'],
            [102, -276, '#6fc8ff'],
            [50, -222, '#8fe07a'],
          ],
          (x, y, color) => solid(oval(side * x, y, 9), color, { line: 3.4, shine: [1, 2], shade: null }),
        ),
    ),
    mask: solid(oval(0, -106, 13, 10), '#f5453d', { line: 3.4, shade: null, shine: [1, 2] }),
  })),
  wolf: pet('#8fa0c4', () => ({
    head: 'tufted',
    coat: 'mask',
    coatColor: '#ffffff',
    eyes: 'closed',
    mouth: 'shout',
    tilt: -8,
    hat: solid(
      'M12,-196C-4,-194 -14,-180 -8,-168C-2,-158 12,-158 18,-166C8,-166 2,-174 4,-182C4,-188 8,-194 12,-196Z',
      '#ffe27a',
      { line: 3.2, shade: null, shine: null },
    ),
    tail: 'M42,-26C90,-16 112,-44 100,-78',
    tailTip: solid('M84,-70C90,-96 104,-106 112,-104C120,-90 116,-72 106,-62Z', '#ffffff', { line: 4, shine: null }),
  })),
  rhino: pet('#9aa6ba', () => ({
    head: 'chubby',
    coat: 'plain',
    muzzle: '#c3cbe0',
    eyes: 'stern',
    mouth: 'frown',
    wide: 18,
    ears: both(side =>
      place(side * 66, -192, solid('M-14,12C-20,-14 0,-32 14,-26C22,-12 18,8 8,16Z', '#9aa6ba', { shine: null }), {
        scaleX: side,
        scaleY: 1,
      }),
    ),
    mask:
      solid('M-20,-108C-16,-130 -6,-148 6,-160C14,-142 18,-126 20,-108Q0,-98 -20,-108Z', '#fff3dc', {
        shade: [-3, -4],
      }) +
      solid('M6,-158C-6,-168 0,-180 6,-192C12,-184 22,-174 14,-160Z', '#ff8a2e', {
        line: 3.8,
        shade: null,
        shine: null,
      }) +
      flat(oval(8, -166, 4, 6), '#ffe14d'),
  })),
  sparrow: { drawing: sparrow },
  panda: pet('#ffffff', () => ({
    head: 'chubby',
    coat: 'rings',
    coatColor: '#3d3a44',
    eyes: 'big',
    eyeColor: '#a0703a',
    ears: roundEars('#3d3a44', '#3d3a44'),
    sleeve: '#3d3a44',
    leg: '#3d3a44',
    boot: '#3d3a44',
    glove: '#3d3a44',
    wide: 20,
    armR: [56, -50, 66, -58],
    frontR:
      place(
        40,
        -66,
        tube('M-30,26L24,-34', 13, '#8fce5a', { shine: 0.4 }) +
          solid('M22,-32C36,-50 54,-50 60,-42C50,-30 34,-26 22,-32Z', '#a9de6e', { line: 3.6 }),
      ) + solid(oval(56, -50, 14, 13), '#3d3a44', { shade: null, shine: [2, 3] }),
  })),
  lion: pet('#ffc46a', () => ({
    coat: 'plain',
    ears: roundEars('#ffc46a', '#ff9a5a'),
    eyes: 'stern',
    mouth: 'shout',
    hood:
      solid(star(0, -138, 134, 102, 15, -84), '#ff6a3a', { shade: [-6, -9] }) +
      flat(star(0, -138, 116, 94, 15, -78), '#ffa53a'),
    tail: 'M44,-26C88,-18 108,-44 102,-74',
    tailTip: solid('M88,-70C84,-96 98,-104 100,-118C116,-104 122,-84 112,-70Z', '#ff6a3a', { line: 4 }),
  })),
  fox: pet('#ff9a4a', () => ({
    head: 'tufted',
    coat: 'mask',
    coatColor: '#ffffff',
    eyes: 'happy',
    mouth: 'w',
    behind: [-76, -57, -38, -19, 0, 19, 38, 57, 76]
      .map(turn =>
        place(
          0,
          -36,
          solid('M-10,0C-30,-90 -28,-176 0,-206C28,-176 30,-90 10,0Z', '#ff9a4a', {
            line: 4,
            shade: [-3, 0],
            inside: flat('M-40,-164Q-12,-150 0,-164T40,-164V-220H-40Z', '#fff3dc'),
          }),
          { turn },
        ),
      )
      .join(''),
    glove: '#5a3a34',
    boot: '#5a3a34',
  })),
  ox: pet('#7a6a7a', () => ({
    coat: 'mask',
    coatColor: '#ffd3c4',
    eyes: 'sleepy',
    mouth: 'flat',
    wide: 14,
    ears: both(side =>
      place(side * 80, -172, solid('M-4,-10C20,-18 42,-6 44,8C26,18 6,14 -6,6Z', '#7a6a7a', { shine: null }), {
        scaleX: side,
        scaleY: 1,
      }),
    ),
    hood: both(side =>
      place(side * 56, -186, solid('M-16,10C-8,-8 4,-12 8,-44C26,-34 30,-4 12,14Z', '#fff3dc', { shade: [-3, -4] }), {
        scaleX: side,
        scaleY: 1,
      }),
    ),
    mask:
      hoop('M-10,-98C-12,-84 12,-84 10,-98', 4.5, '#ffcb3d') +
      stroke('M24,-90L58,-76', 6) +
      stroke('M24,-90L58,-76', 2.8, '#8fd86a') +
      flat(oval(62, -76, 6), '#ffe14d'),
  })),
  tiger: pet('#ffb04a', () => ({
    coat: 'tabby',
    coatColor: '#4a2c17',
    ears: roundEars('#ffb04a', '#ffffff'),
    eyes: 'stern',
    mouth: 'shout',
    wide: 12,
    mask: stroke('M-14,-186H14M-12,-176H12M0,-190V-166M-14,-166H14', 5),
    tail: 'M46,-26C92,-20 116,-50 102,-84C96,-98 80,-92 86,-78',
  })),
};

function butterfly() {
  const wing = (side: -1 | 1) =>
    place(
      0,
      0,
      solid('M10,-110C30,-200 120,-220 132,-160C138,-120 80,-90 10,-100Z', '#c58bff', {
        shade: [-6, -9],
        inside:
          flat(oval(84, -156, 26, 22), '#ffd3f0') +
          flat(oval(84, -156, 12, 10), '#ff8ad0') +
          each(
            [
              [118, -132, 6],
              [46, -128, 7],
            ],
            (x, y, r) => flat(oval(x, y, r), '#fff3a0'),
          ),
      }) +
        solid('M10,-96C50,-96 100,-70 92,-34C82,-4 26,-24 8,-74Z', '#8fb0ff', {
          shade: [-5, -8],
          inside: flat(oval(60, -54, 15, 13), '#ffffff', 0.8),
        }),
      { scaleX: side, scaleY: 1 },
    );
  return (
    both(wing) +
    both(
      side =>
        stroke(`M${side * 10},-150C${side * 14},-190 ${side * 30},-200 ${side * 42},-198`, 7) +
        solid(oval(side * 46, -198, 8), '#ffe14d', { line: 3.6, shade: null, shine: null }),
    ) +
    solid('M-18,-60C-18,-20 -8,0 0,6C8,0 18,-20 18,-60Z', '#6a4fc0', {
      inside: stroke('M-20,-44H20M-20,-26H20', 5, '#b9a0ff'),
    }) +
    solid(oval(0, -108, 46, 44), '#7a5bd0', { shade: [-4, -7] }) +
    both(
      side =>
        flat(oval(side * 19, -108, 13, 16), '#ffffff') +
        stroke(oval(side * 19, -108, 13, 16), 3.4) +
        flat(oval(side * 18, -106, 7, 10), PUPIL) +
        flat(oval(side * 18 - 3, -111, 3.4, 4), '#ffffff'),
    ) +
    stroke('M-8,-84Q0,-78 8,-84', 4) +
    flat(oval(-34, -92, 8, 5), '#ff8ad0', 0.7) +
    flat(oval(34, -92, 8, 5), '#ff8ad0', 0.7)
  );
}

function sparrow() {
  return (
    [-30, -8, 14]
      .map((turn, i) =>
        place(
          56,
          -56,
          solid('M0,0C20,-22 56,-34 84,-28C76,-8 44,10 0,12Z', ['#ff6a3a', '#ffb53a', '#ffe14d'][i]!, {
            line: 4.2,
            shine: null,
          }),
          { turn },
        ),
      )
      .join('') +
    each([[-16], [20]], x => stroke(`M${x},-16V0M${x},0l-10,4M${x},0l10,4M${x},0v6`, 5.5, '#d8741a')) +
    solid(
      'M-84,-84C-88,-170 -44,-196 0,-196C48,-196 86,-160 84,-90C82,-40 48,-12 0,-12C-48,-12 -82,-40 -84,-84Z',
      '#ff7a4a',
      { shade: [-7, -10], shine: [4, 8], inside: flat(oval(0, -40, 54, 46), '#ffe9b0') },
    ) +
    solid(
      'M-18,-192C-40,-214 -40,-236 -28,-250C-14,-238 -10,-226 -6,-214C-8,-236 0,-256 12,-264C22,-246 18,-226 12,-212C22,-226 36,-232 46,-228C46,-210 34,-194 18,-190Z',
      '#ffcb3d',
      { shade: [-2, -4] },
    ) +
    both(side =>
      place(
        0,
        0,
        solid('M66,-112C92,-104 106,-74 98,-44C90,-50 86,-46 82,-38C76,-46 70,-46 64,-42Q52,-78 66,-112Z', '#e0483a', {
          shade: [-3, -6],
        }),
        {
          scaleX: side,
          scaleY: 1,
        },
      ),
    ) +
    both(
      side =>
        flat(oval(side * 30 - 4, -122, 15, 18), '#ffffff') +
        stroke(oval(side * 30 - 4, -122, 15, 18), 3.8) +
        flat(oval(side * 29 - 5, -120, 8, 11), PUPIL) +
        flat(oval(side * 29 - 9, -126, 4, 4.6), '#ffffff'),
    ) +
    solid('M-18,-104Q-4,-112 12,-104L-4,-84Z', '#ffb53a', { line: 4, shade: [0, -3], shine: null }) +
    flat(oval(-52, -98, 11, 7), '#ff5f5f', 0.55) +
    flat(oval(46, -98, 11, 7), '#ff5f5f', 0.55)
  );
}

/** The whole figure, feet at (0,0). */
export function drawPet(name: PetName, line: number, outer: number) {
  const animal = animals[name];
  return 'cat' in animal
    ? drawCat(animal.cat, { line, outer, shadow: false })
    : withLine(line, () => bold(animal.drawing(), outer));
}

/** The head of a pet; the butterfly and the bird are shown whole. */
export function petHead(name: PetName) {
  const animal = animals[name];
  return 'cat' in animal
    ? avatarOf(animal.cat)
    : standing(
        withLine(1.4, () => bold(animal.drawing(), 3.2)),
        100,
      );
}
