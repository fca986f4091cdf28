// The pictures that lie over the screens: alerts, tips, coins, sparkles, large words, and the clouds between scenes.
import type { Atlases, Pictures } from '../kit/atlas.ts';
import {
  block,
  bold,
  dark,
  flat,
  INK,
  light,
  mix,
  newId,
  oval,
  place,
  round,
  solid,
  star,
  stroke,
} from '../kit/draw.ts';
import { centred, type Picture, picture } from '../kit/picture.ts';
import { caption, type Lettering } from '../kit/text.ts';
import type { Cat } from '../parts/cat.ts';
import { headOf } from '../parts/figure.ts';
import { icons } from '../parts/icons.ts';
import { button, QUALITY } from '../parts/widgets.ts';
import { closeButton, windowPieces } from './shapes.ts';

/** A head that looks over an edge: the lower half lies behind whatever it looks over. */
const peeping = (cat: Cat, turn = 0) => centred(188, 172, place(0, 128, bold(headOf(cat), 3), { scale: 0.82, turn }));
const paw = centred(
  46,
  42,
  solid(oval(0, 0, 19, 17), '#f7a845', { shade: [-2, -4], shine: [2, 4] }) + stroke('M-6,6V14M6,6V14', 3.4),
);

const alert = {
  mao: peeping({ eyes: 'big', fur: '#f7a845' }),
  'mao-wen': peeping({ eyes: 'open', eyes2: 'sleepy', fur: '#f7a845', turn: 0.6 }, -6),
  zhua: paw,
  green: picture(200, 78, button(200, 78, 'green')),
} satisfies Pictures;

const glasses =
  stroke(
    `${oval(-36, -130, 25)}${oval(36, -130, 25)}M-11,-132Q0,-140 11,-132M-61,-134L-84,-142M61,-134L84,-142`,
    6,
    '#6d4022',
  ) +
  flat(oval(-44, -140, 7, 5), '#ffffff', 0.6) +
  flat(oval(28, -140, 7, 5), '#ffffff', 0.6);
const helptip = {
  laoshi: peeping({ eyes: 'big', fur: '#b9c3d4', coatColor: '#8a95a9', mask: glasses }),
  zhua: centred(
    46,
    42,
    solid(oval(0, 0, 19, 17), '#b9c3d4', { shade: [-2, -4], shine: [2, 4] }) + stroke('M-6,6V14M6,6V14', 3.4),
  ),
} satisfies Pictures;

const METAL: Lettering = { fill: '#ffb21f', top: '#ffe87a', drop: 5 };
/** The style is that of the numbers of critical hits, because one stands in front of it. */
const criticalanimation = {
  beibaoji: centred(
    313,
    117,
    caption(0, -3, '倍暴击', 90, { fill: '#ffb21f', top: '#ffe14d', ink: '#a32418', outline: 22, drop: 7 }),
  ),
} satisfies Pictures;

const leaf = (x: number, turn: number) =>
  place(x, 0, solid('M0,0Q10,-16 30,-14Q22,4 0,0Z', '#ffd83a', { line: 3, shade: null, shine: null }), { turn });
const upgradesuccess = {
  shengjichengg: centred(420, 120, caption(0, -3, '升级成功', 92, METAL)),
  shilian: centred(
    260,
    44,
    stroke('M-112,0H70', 4, '#ffe9b8') + solid(star(84, 0, 13, 6.5), '#ffd83a', { line: 3 }) + leaf(96, -10),
  ),
} satisfies Pictures;

const COIN_FRAMES = 10;
/** A frame of a coin that turns about its upright axis. */
const spinning = (frame: number) => {
  const angle = (frame / COIN_FRAMES) * Math.PI;
  const width = Math.max(0.1, Math.abs(Math.cos(angle)));
  const edge = Math.sin(angle) * 5;
  const rim = solid(oval(edge / 2, 0, 24 * width + edge / 2, 24), '#d98e12', { line: 3.6, shade: null, shine: null });
  const face = width > 0.16 ? place(-edge / 2, 0, icons.coin(), { scaleX: width * 0.9, scaleY: 0.9 }) : '';
  const glint = frame === 1 ? place(12, -14, twinkle(12)) : '';
  return centred(56, 56, rim + face + glint);
};

const twinkle = (size: number, color = '#ffffff') => flat(star(0, 0, size, size * 0.26, 4), color);
/** The frames of an animation, as "<name>_01" and so on. */
const numbered = (name: string, count: number, draw: (frame: number) => Picture) =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [`${name}_${`${i + 1}`.padStart(2, '0')}`, draw(i)]));

const gold = numbered('gold', COIN_FRAMES, spinning);

const BOX_FRAMES = 6;
const radialFade = (color: string, rim = 0) => {
  const id = newId();
  return {
    id,
    def: `<radialGradient id="${id}"><stop offset="${rim}" stop-color="${color}" stop-opacity=".95"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>`,
  };
};

const rays = (count: number, length: number, spread: number, color: string, turn = 0) => {
  const { id, def } = radialFade(color, 0.2);
  const half = Math.tan(((180 / count) * spread * Math.PI) / 180) * length;
  const each = Array.from({ length: count }, (_, i) =>
    place(0, 0, flat(`M0,0L${round(-half)},${-length}H${round(half)}Z`, `url(#${id})`), {
      turn: turn + (i * 360) / count,
    }),
  );
  // The gradient belongs to the whole fan, not to the single ray.
  return (
    def.replace('<radialGradient', `<radialGradient gradientUnits="userSpaceOnUse" cx="0" cy="0" r="${length}"`) +
    each.join('')
  );
};

const SPARKS = [
  [-52, -34, 0],
  [50, -46, 2],
  [58, 22, 4],
  [-56, 30, 3],
  [4, -58, 5],
] as const;

/** Rays that turn and sparks that come and go, behind a chest that may be opened. */
const box = numbered('box', BOX_FRAMES, frame =>
  centred(
    150,
    150,
    rays(12, 72, 0.5, '#fff2a0', (frame * 30) / BOX_FRAMES) +
      SPARKS.map(([x, y, start]) => {
        const life = ((frame + start) % BOX_FRAMES) / BOX_FRAMES;
        return place(x, y, twinkle(14 * Math.sin(life * Math.PI), '#fffbe0'));
      }).join(''),
  ),
);

const FRAME_LIGHT_FRAMES = 8;
/** Two lights that run around the frame of a valuable item. */
const getitem = numbered('getitem', FRAME_LIGHT_FRAMES, frame => {
  const [side, radius] = [108, 24];
  const length = 4 * (side - 2 * radius) + 2 * Math.PI * radius;
  const path = block(-side / 2, -side / 2, side, side, radius);
  const runner = (width: number, part: number, color: string, opacity: number) =>
    `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-opacity="${opacity}" stroke-linecap="round" stroke-dasharray="${round(part)} ${round(length / 2 - part)}" stroke-dashoffset="${round((-frame * length) / 2 / FRAME_LIGHT_FRAMES)}"/>`;
  return centred(
    124,
    124,
    stroke(path, 5, '#ffe14d', 0.55) + runner(11, 70, '#fff2a0', 0.6) + runner(5, 70, '#ffffff', 1),
  );
});

const glowOf = (color: string) => {
  const { id, def } = radialFade(light(color, 0.35), 0.1);
  return centred(
    242,
    202,
    `${def}<ellipse rx="118" ry="98" fill="url(#${id})"/>${rays(10, 100, 0.42, light(color, 0.6), 18)}`,
  );
};

const qualitylight = {
  /** Behind the second place in the arena. */
  huang: glowOf('#ffd23f'),
  ...Object.fromEntries(
    (['lvguang', 'languang', 'ziguang', 'chengguang', 'hongguang'] as const).map((name, i) => [
      name,
      glowOf(QUALITY[i]!),
    ]),
  ),
} satisfies Pictures;

/** The light that fans out behind a success. It fades towards its foot, the picture's lower edge. */
export const fan: Picture = {
  width: 702,
  height: 334,
  originX: 351,
  originY: 334,
  drawing: lightFan(),
};

function lightFan() {
  const { id, def } = radialFade('#ffdf6b');
  const shine = `${def}<circle r="250" fill="url(#${id})"/>${rays(18, 334, 0.6, '#fff2a8', 10)}`;
  const [fade, mask] = [newId(), newId()];
  return (
    `<linearGradient id="${fade}" x2="0" y2="1"><stop offset=".82" stop-color="#fff"/><stop offset="1"/></linearGradient>` +
    `<mask id="${mask}"><rect x="-351" y="-334" width="702" height="334" fill="url(#${fade})"/></mask>` +
    `<g mask="url(#${mask})">${shine}</g>`
  );
}

/**
 * Half of the curtain between two scenes, its bumpy edge to the right. The other half is the same cloud, turned over. What
 * lies beyond 953 stays empty: there the halves wait beside the widest screen.
 */
export const cloud = picture(1200, 1800, heap());
function heap() {
  const layers = [
    ['#bfe0f5', 0],
    ['#dff0fb', 46],
    ['#ffffff', 92],
  ] as const;
  const bumps = [
    [-40, 150],
    [180, 128],
    [420, 158],
    [690, 132],
    [940, 160],
    [1210, 126],
    [1440, 156],
    [1700, 140],
    [1880, 150],
  ] as const;
  const prints = [
    [210, 300, -24],
    [560, 470, 18],
    [250, 760, 12],
    [600, 980, -16],
    [230, 1240, 20],
    [590, 1500, -20],
  ] as const;
  return (
    layers
      .map(([color, inset]) =>
        flat(
          `M0,0H${830 - inset}V1800H0Z${bumps.map(([y, r]) => oval(793 - inset - (160 - r), y, 160, r + 22)).join('')}`,
          color,
        ),
      )
      .join('') + prints.map(([x, y, turn]) => place(x, y, print('#dff0fb'), { turn, scale: 2.6 })).join('')
  );
}
function print(color: string) {
  return flat(
    `${oval(0, 8, 18, 14)}${oval(-19, -8, 7, 9)}${oval(-7, -18, 7, 9)}${oval(7, -18, 7, 9)}${oval(19, -8, 7, 9)}`,
    color,
  );
}

const switchPill = (color: string) =>
  picture(
    130,
    60,
    solid(block(3, 8, 124, 42, 21), color, {
      shade: [0, 5],
      shine: null,
      shadeColor: INK,
    }),
  );
/** A switch whose knob is a cat's head. */
const switches = {
  'kaiguan-di': switchPill('#b9a58c'),
  'kaiguan-kai': picture(
    130,
    60,
    flat(block(5, 10, 120, 38, 19), '#8fe04a') + flat(block(14, 14, 102, 8, 4), '#ffffff', 0.35),
  ),
  'kaiguan-zhao': picture(130, 60, flat(block(5, 10, 120, 38, 19), '#ffffff')),
  'kaiguan-niu': centred(70, 66, place(0, 4, icons.hero(), { scale: 1.04 })),
} satisfies Pictures;

/** Dark wood with a thin golden line: what explains things lies over any screen and must be told from it. */
const tips = {
  tishidi: picture(
    80,
    80,
    flat(block(2, 6, 76, 72, 18), INK, 0.28) +
      solid(block(3, 3, 74, 70, 17), mix(dark(INK, 0.1), '#6d4022', 0.25), { line: 4, shade: null, shine: null }) +
      stroke(block(8, 8, 64, 60, 12), 2.2, '#ffd78a', 0.6),
  ),
} satisfies Pictures;

/** By the name of their atlas, to which other files may add as well. */
export const popups: Readonly<Record<string, Pictures>> = {
  alert,
  helptip,
  criticalanimation,
  upgradesuccess,
  qualitylight,
  'common/bg': tips,
  'common/btn': switches,
  'common/gold': gold,
  'uieffect/box': box,
  'uieffect/getitem': getitem,
};

export const messageAtlases: Atlases = {
  alert: { ...windowPieces, guanbi: closeButton },
  toast: { piaochuang: picture(710, 52, toastStrip()) },
};

function toastStrip() {
  return flat(block(1, 1, 708, 50, 25), INK, 0.86) + stroke(block(5, 5, 700, 42, 21), 2.6, '#ffd78a', 0.55);
}
