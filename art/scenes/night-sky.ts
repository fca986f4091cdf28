// The sky at night, with constellations in which cats see a fish and a cat.
import { dark, flat, oval, solid, star, stroke } from '../kit/draw.ts';
import { glow, rolling, STAGE, sky, strewn } from '../parts/landscape.ts';
import { constellation, stargazer } from '../parts/landscape-details.ts';

const { left, top, right } = STAGE;
const WIDTH = right - left;

/**
 * The line passes through the star at 50,-12 twice, once on the way to the tail and once on the
 * way back, which closes the tail into a triangle. The point is listed once, so it gets one star.
 */
const fishInTheStars = constellation(
  400,
  500,
  1,
  [
    [-120, 0],
    [-40, -46],
    [50, -12],
    [110, -52],
    [104, 44],
    [-40, 40],
  ],
  'M-120,0L-40,-46L50,-12L110,-52L104,44L50,-12L-40,40Z',
);
/**
 * The line joins the first eight points. The last two are left out of it on purpose of shape: they
 * stand free inside the face as its eyes.
 */
const catInTheStars = constellation(
  560,
  840,
  1,
  [
    [-80, -20],
    [-78, -104],
    [-34, -66],
    [34, -66],
    [78, -104],
    [80, -20],
    [44, 30],
    [-44, 30],
    [-30, -20],
    [30, -20],
  ],
  'M-80,-20L-78,-104L-34,-66L34,-66L78,-104L80,-20L44,30L-44,30Z',
);

/** Planets, a moon that sleeps, and what cats see in the stars. */
export const starrySky = () => {
  // Every seventh star, beginning with the first, has four points; the rest are dots with radii of
  // 1.6, 2.6 or 3.6.
  const stars = strewn(90, left, top, WIDTH, 1300).map(([x, y, i]) =>
    i % 7 ? flat(oval(x, y, 1.6 + (i % 3)), '#fff6d8', 0.75) : flat(star(x, y, 11, 3.2, 4), '#fff6d8', 0.9),
  );
  // The ring is drawn whole, then the ball over it, then the ring's lower half once more, so it
  // seems to pass behind the planet and in front of it. Both ring paths need the same radii, width
  // and rotation, or the halves would not meet. With a radius of 58 the ring reaches 101.5 to each
  // side.
  const ringed = (x: number, y: number, r: number, color: string, ring: string) =>
    `<path d="${oval(x, y, r * 1.75, r * 0.42)}" fill="none" stroke="${ring}" stroke-width="${r * 0.16}" transform="rotate(-16 ${x} ${y})"/>` +
    solid(oval(x, y, r), color, {
      line: 0,
      shade: [-r * 0.12, -r * 0.16],
      shine: [r * 0.08, r * 0.1],
      inside:
        flat(oval(x - r * 0.3, y - r * 0.1, r * 0.2, r * 0.16), dark(color, 0.15)) +
        flat(oval(x + r * 0.36, y + r * 0.3, r * 0.15, r * 0.12), dark(color, 0.15)),
    }) +
    `<path d="M${x - r * 1.75},${y}A${r * 1.75},${r * 0.42},0,0,0,${x + r * 1.75},${y}" fill="none" stroke="${ring}" stroke-width="${r * 0.16}" transform="rotate(-16 ${x} ${y})"/>`;
  // The moon is drawn in stage coordinates, not around a centre, so the glow painted beneath it
  // has to be moved by hand along with it.
  const moon =
    solid(
      'M610,70C540,72 500,130 510,190C522,250 590,284 650,256C600,252 566,214 566,166C566,124 582,88 610,70Z',
      '#ffe9a8',
      { line: 0, shade: [-5, -7], shine: null },
    ) +
    stroke('M524,176Q532,184 540,176', 4, '#d9a84a') +
    stroke('M536,204Q542,210 548,204', 4, '#d9a84a');
  return (
    sky([0, '#3a3f8f'], [0.45, '#6f68c4'], [0.8, '#b08ad6'], [1, '#f0b8c8']) +
    stars.join('') +
    glow(590, 170, 190, '#ffe9a8', 0.5) +
    moon +
    ringed(96, 330, 58, '#ff9d7a', '#ffd9a0') +
    ringed(830, 520, 66, '#7fd0c8', '#d6f5ec') +
    ringed(-110, 640, 46, '#b98cff', '#e6d3ff') +
    fishInTheStars +
    catInTheStars
  );
};

/** The night sky over hills. */
export const heavens = () => {
  const [hill, near, shade] = ['#5a4a9f', '#483b86', '#2f2864'];
  // `starrySky` brings its own full background and must come first. The near hills come last, so
  // they cover whatever of the stargazers reaches below their crest.
  return (
    starrySky() +
    rolling([1180, 1130, 1170, 1120, 1170, 1130, 1180], hill) +
    stargazer(104, 1264, 1, shade) +
    stargazer(186, 1268, 0.66, shade) +
    stargazer(816, 1262, 1.1, shade) +
    rolling([1270, 1240, 1290, 1250, 1280, 1240], near)
  );
};
