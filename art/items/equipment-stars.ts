// What is added to the picture of equipment with every star: a gem, a bow round the gem, wings, and golden wings.
import { both, flat, oval, place, solid } from '../kit/draw.ts';
import { PART } from '../parts/icons.ts';

const gem = (color: string) =>
  solid(oval(0, 0, 9.5), '#ffc928', { line: 3.2, shade: [-1, -2], shine: null }) +
  solid(oval(0, 0, 5.2), color, { ...PART, line: 2.2 }) +
  flat(oval(-1.6, -1.8, 1.6), '#ffffff');
const bow =
  solid('M-2,4L-11,19L-4,17L0,22L4,8ZM2,4L11,19L4,17L0,22L-4,8Z', '#ff6f8f', PART) +
  both(side =>
    solid(`M0,0C${side * 4},-11 ${side * 17},-13 ${side * 17},-3C${side * 17},8 ${side * 5},8 0,0Z`, '#ff6f8f', {
      ...PART,
      shade: [-1, -3],
    }),
  );
const wings = (color: string, shadeColor: string) => {
  const wing = solid(
    'M8,10C18,14 30,10 33,2C29,4 27,3 26,2C33,-1 38,-9 38,-16C34,-12 31,-12 29,-13C35,-18 38,-27 36,-34C28,-26 12,-24 8,-8Z',
    color,
    { line: 3.2, shade: [-2, -4], shine: null, shadeColor },
  );
  return both(side => place(0, 0, wing, { scaleX: side, scaleY: 1 }));
};
const spark = (x: number, y: number, r: number) => {
  const waist = r * 0.18;
  return solid(
    `M${x},${y - r}Q${x + waist},${y - waist} ${x + r},${y}Q${x + waist},${y + waist} ${x},${y + r}Q${x - waist},${y + waist} ${x - r},${y}Q${x - waist},${y - waist} ${x},${y - r}Z`,
    '#fff3a0',
    { ...PART, line: 2.6 },
  );
};

const behind = ['', '', '', wings('#ffffff', '#5a7ac0'), wings('#ffd23f', '#d8741a')];
const before = ['', '', '', '', spark(25, 22, 9) + spark(0, -33, 7)];

/** Equipment with 0 to 4 stars. The gem has the colour of the quality. */
export const withStars = (drawing: string, star: number, color: string) =>
  behind[star]! +
  drawing +
  (star ? place(-17, 17, (star > 1 ? bow : '') + gem(color), { scale: star > 1 ? 0.86 : 1 }) : '') +
  before[star]!;
