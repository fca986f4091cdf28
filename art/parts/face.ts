// The kinds of heads, eyes, mouths and coats that a `Cat` can have, drawn in the coordinates of the whole cat.
import { dark, each, flat, INK, inner, light, lineWidth, oval, PUPIL, place, solid, stroke } from '../kit/draw.ts';

/**
 * Each outline is closed and symmetrical about x = 0, and y grows downwards, so -204 or -206 is
 * the crown. The ears, mouths and coats below have fixed coordinates in the same space, so an
 * outline that moves far from these no longer fits them.
 */
export const HEADS = {
  round: 'M0,-204C50,-204 85,-178 87,-138C89,-100 56,-77 0,-77C-56,-77 -89,-100 -87,-138C-85,-178 -50,-204 0,-204Z',
  chubby:
    'M0,-204C46,-204 82,-184 87,-146C89,-124 100,-116 97,-98C92,-76 54,-71 0,-71C-54,-71 -92,-76 -97,-98C-100,-116 -89,-124 -87,-146C-82,-184 -46,-204 0,-204Z',
  tufted:
    'M0,-204C50,-204 85,-178 87,-138C88,-126 98,-116 110,-112C102,-107 99,-103 102,-95C92,-96 84,-92 78,-88C58,-78 30,-77 0,-77C-30,-77 -58,-78 -78,-88C-84,-92 -92,-96 -102,-95C-99,-103 -102,-107 -110,-112C-98,-116 -88,-126 -87,-138C-85,-178 -50,-204 0,-204Z',
  slim: 'M0,-206C46,-206 78,-180 80,-140C81,-104 50,-76 0,-76C-50,-76 -81,-104 -80,-140C-78,-180 -46,-206 0,-206Z',
  /** Head and belly in one. */
  ball: 'M0,-206C58,-206 100,-164 100,-106C100,-48 58,-8 0,-8C-58,-8 -100,-48 -100,-106C-100,-164 -58,-206 0,-206Z',
} as const;
export type HeadShape = keyof typeof HEADS;

/**
 * One ear, on the side of negative x. The other ear needs the same path with x mirrored.
 */
export const EAR =
  'M-79,-160C-86,-190 -86,-214 -80,-230C-77,-238 -70,-239 -63,-234C-48,-224 -32,-210 -20,-194C-40,-176 -60,-166 -79,-160Z';
export const INNER_EAR = 'M-72,-176C-76,-194 -75,-208 -71,-218C-60,-212 -48,-202 -40,-192C-52,-186 -62,-180 -72,-176Z';

interface Gaze {
  /** How far the iris looks sideways, and how much the far eye narrows. */
  look: number;
  /**
   * `iris` uses it as a horizontal scale about the eye's own centre: 1 keeps the full width, and
   * 0.9 makes a 32 wide eye 28.8 wide. The lids that `sleepy` and `stern` add lie outside that
   * scaling.
   */
  narrow: number;
  fur: string;
  side: -1 | 1;
}
/**
 * A function with fewer parameters also fits this type, so `happy` can stop at `y` and `hidden`
 * can take nothing.
 */
type Eye = (x: number, y: number, color: string, gaze: Gaze) => string;

/**
 * Fixes the radii and returns the eye, painted from back to front: white, iris, pupil, highlights,
 * outline, upper lid. With `rx` 16 the iris is 13.5 wide to each side, so a `look` beyond 2.5
 * pushes it over the rim, where the later outline is painted on top. The large highlight follows
 * `look` by half, the small one fully.
 */
const iris =
  (rx: number, ry: number): Eye =>
  (x, y, color, { look, narrow }) =>
    place(
      x,
      y,
      `<path d="${oval(0, 0, rx, ry)}" fill="#ffffff"/>` +
        inner(
          flat(oval(look, 1, rx - 2.5, ry - 2.5), dark(color, 0.25)) +
            flat(oval(look, 6, rx - 5, ry - 9), light(color, 0.3)) +
            flat(oval(look, 0, rx * 0.5, ry * 0.62), PUPIL) +
            flat(oval(-rx * 0.34 + look * 0.5, -ry * 0.38, rx * 0.36, ry * 0.32), '#ffffff') +
            flat(oval(rx * 0.36 + look, ry * 0.42, rx * 0.17, ry * 0.14), '#ffffff', 0.9),
        ) +
        stroke(oval(0, 0, rx, ry), 3.6) +
        stroke(`M${-rx},${-ry * 0.3}C${-rx * 0.8},${-ry * 1.12} ${rx * 0.8},${-ry * 1.12} ${rx},${-ry * 0.3}`, 5.5),
      { scaleX: narrow, scaleY: 1 },
    );
/**
 * Has a name of its own because `sleepy` and `stern` draw their lids over it. Those lids are
 * measured for radii of 16 and 20, so new radii need new lids.
 */
const open = iris(16, 20);

export const EYES = {
  open,
  big: iris(18, 22),
  // The lid must follow the open eye, as it hides the eye's upper half down to y + 1. It is a
  // little darker than the fur, so it stands out from the face.
  sleepy: (x, y, color, gaze) =>
    open(x, y, color, gaze) +
    inner(
      flat(`M${x - 17.5},${y + 1}C${x - 18},${y - 25} ${x + 18},${y - 25} ${x + 17.5},${y + 1}Z`, dark(gaze.fur, 0.08)),
    ) +
    stroke(`M${x - 18},${y + 1}L${x + 18},${y + 1}`, 5.5) +
    stroke(`M${x - 16},${y + 1}C${x - 16},${y - 22} ${x + 16},${y - 22} ${x + 16},${y + 1}`, 3),
  // `side` decides which end of the lid hangs lower. For 1 the edge runs from y - 3 on the left to
  // y - 14 on the right, and for -1 the other way round, so a pair of eyes mirrors each other.
  stern: (x, y, color, gaze) => {
    const [left, right] = gaze.side > 0 ? [3, 14] : [14, 3];
    return (
      open(x, y, color, gaze) +
      inner(flat(`M${x - 20},${y - 24}H${x + 20}L${x + 18},${y - right}L${x - 18},${y - left}Z`, gaze.fur)) +
      stroke(`M${x - 18},${y - left}L${x + 18},${y - right}`, 5.5)
    );
  },
  happy: (x, y) => stroke(`M${x - 15},${y + 5}Q${x},${y - 19} ${x + 15},${y + 5}`, 6),
  closed: (x, y) => stroke(`M${x - 15},${y - 2}Q${x},${y + 13} ${x + 15},${y - 2}`, 6),
  wink: (x, y) => stroke(`M${x - 14},${y - 8}L${x + 10},${y}L${x - 14},${y + 9}`, 6),
  // The tip points away from `side`: for 1 it lies at x - 11 and the open ends at x + 13. `wink`
  // ignores `side` and has its tip at positive x.
  squeezed: (x, y, _, { side }) =>
    stroke(`M${x + side * 13},${y - 10}L${x - side * 11},${y}L${x + side * 13},${y + 10}`, 6),
  /** Dizzy with joy: a curl in each eye. */
  spiral: (x, y, color) =>
    `<path d="${oval(x, y, 18, 20)}" fill="#ffffff"/>` +
    stroke(oval(x, y, 18, 20), 3.8) +
    inner(stroke(`M${x},${y}c4,-5 9,0 6,6c-4,7 -15,5 -16,-4c0,-11 13,-16 21,-8`, 3.6, dark(color, 0.2))),
  hidden: () => '',
} satisfies Record<string, Eye>;
export type EyeKind = keyof typeof EYES;

/**
 * The tongue and `more` are painted over the mouth and are not clipped to its path here, so they
 * have to fit inside it: the tongue of `smile` ends at -85.5, its mouth at -84.
 */
const gape = (path: string, tongue: string, more = '') =>
  `<path d="${path}" fill="#a32638" stroke="${INK}" stroke-width="${lineWidth(4)}" stroke-linejoin="round"/>` +
  inner(`<path d="${tongue}" fill="#ff8d8d"/>${more}`);

/**
 * Unlike eyes, mouths take no position: they are fixed around x = 0, just above the chin of the
 * round head at -77.
 */
export const MOUTHS = {
  w: () => stroke('M0,-105V-101M-14,-99Q-7,-91 0,-101Q7,-91 14,-99', 4),
  smile: () =>
    gape(
      'M-13,-101Q0,-96 13,-101Q12,-84 0,-84Q-12,-84 -13,-101Z',
      'M-8,-89Q0,-95 8,-89Q5,-85.5 0,-85.5Q-5,-85.5 -8,-89Z',
    ),
  shout: () =>
    gape(
      'M-16,-102Q0,-98 16,-102Q18,-80 0,-79Q-18,-80 -16,-102Z',
      'M-11,-85Q0,-93 11,-85Q7,-80.5 0,-80.5Q-7,-80.5 -11,-85Z',
      '<path d="M-13,-100L-9,-93L-5,-99.500ZM13,-100L9,-93L5,-99.500Z" fill="#ffffff"/>',
    ),
  // The tooth comes after the line of the mouth, so it hangs in front of it.
  smirk: () =>
    stroke('M0,-105V-101M-12,-97Q-6,-93 0,-101Q8,-90 19,-102', 4) +
    solid('M7,-97.5L10,-90L13.5,-97Z', '#ffffff', { line: 2.4, shade: null, shine: null }),
  flat: () => stroke('M0,-105V-99M-11,-97Q0,-101 11,-97', 4),
  o: () => gape(oval(0, -94, 6, 7), oval(0, -91, 3, 3)),
  frown: () => stroke('M0,-105V-101M-13,-94Q0,-104 13,-94', 4),
  grin: () =>
    `<path d="M-20,-101Q0,-95 20,-101Q17,-83 0,-83Q-17,-83 -20,-101Z" fill="#ffffff" stroke="${INK}" stroke-width="${lineWidth(4)}" stroke-linejoin="round"/>` +
    inner(stroke('M-16,-92Q0,-88 16,-92M-7,-97V-85M7,-97V-85', 2.2, INK, 0.5)),
  hidden: () => '',
} satisfies Record<string, () => string>;
export type MouthKind = keyof typeof MOUTHS;

/** The patterns on the head. */
export const COATS = {
  plain: () => '',
  // Coats may reach past the head: these stripes start at -209 and `half` runs out to x = 100,
  // while the round head ends at -204 and about 87. Whoever draws a coat has to confine it to the
  // head's outline.
  tabby: color =>
    stroke(
      'M-17,-207Q-14,-186 -10,-180M0,-209V-176M17,-207Q14,-186 10,-180M-92,-140Q-76,-141 -68,-136M-90,-122Q-76,-122 -68,-118M92,-140Q76,-141 68,-136M90,-122Q76,-122 68,-118',
      9,
      color,
    ),
  blaze: color =>
    flat('M-9,-206Q0,-170 -30,-140Q-60,-118 -58,-98Q-40,-70 0,-70Q40,-70 58,-98Q60,-118 30,-140Q0,-170 9,-206Z', color),
  mask: color => flat(oval(0, -106, 46, 40), color),
  patch: color =>
    flat('M-90,-210H-14Q-8,-170 -22,-140Q-40,-110 -92,-118Z', color) + flat('M92,-214L42,-214Q46,-188 92,-168Z', color),
  half: color => flat('M2,-210H100V-60H2Q-6,-90 4,-130Q8,-170 2,-210Z', color),
  // Each row is x, y and radius. The spots are flattened to 0.8 of their width, so a radius of 10
  // gives a half height of 8.
  spots: color =>
    each(
      [
        [-52, -184, 10],
        [-22, -192, 7],
        [30, -190, 9],
        [62, -168, 8],
        [-74, -150, 7],
      ],
      (x, y, r) => flat(oval(x!, y!, r!, r! * 0.8), color),
    ),
  tuxedo: color => flat('M0,-176Q-16,-134 -52,-118Q-62,-84 0,-66Q62,-84 52,-118Q16,-134 0,-176Z', color),
  /** Dark round the eyes, as pandas have it. */
  rings: color => flat(oval(-38, -130, 27, 29), color) + flat(oval(38, -130, 27, 29), color),
} satisfies Record<string, (color: string) => string>;
export type CoatKind = keyof typeof COATS;
