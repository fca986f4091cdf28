// The game's general icons, each drawn in a box of 64 x 64 around (0,0): one idea, a thick line, and two or three
// colours. More of them are in skills/motifs.ts and items/.
import {
  block,
  both,
  each,
  flat,
  hoop,
  INK,
  oval,
  PUPIL,
  place,
  puff,
  type Solid,
  solid,
  star,
  stroke,
  tube,
  UNSHADED,
} from '../kit/draw.ts';
import { text } from '../kit/text.ts';

/** Options of `solid` for an icon's body, for a smaller body beside others, and for its details. */
export const BODY: Solid = { line: 3.6, shade: [-3, -4], shine: [2, 4] };
/**
 * Takes the shade and shine of `BODY`, so a change there carries over; the thickness of the line
 * is its own.
 */
export const SMALL_BODY: Solid = { ...BODY, line: 3.2 };
/**
 * `UNSHADED` is spread last, so whatever it sets wins over what stands before it. Icons with finer
 * details spread `PART` first and then set their own `line`, and that order matters for the same
 * reason.
 */
export const PART: Solid = { line: 3, ...UNSHADED };

/**
 * The shared palette: a new value here recolours every icon that uses the name. Some icons write
 * the same hex out, as `guard` does with the value of `blue` and `bag` with that of `wood`, and
 * those have to be changed along with it.
 */
export const gold = '#ffc928';
export const red = '#ef4f4a';
export const wood = '#b5703c';
export const steel = '#d5e0ec';
export const blue = '#4aa8f5';
export const green = '#7fd04a';
export const cream = '#fff6e2';
export const purple = '#9a5be0';
export const pink = '#ff7fa8';
/**
 * Reaches from -24 at the ears to 18 at the chin, so its middle lies at y = -3. Icons that scale
 * it have to allow for that when they place it.
 */
export const catFace = (color = '#f9a642') =>
  solid('M-20,-6L-20,-24L-8,-17Q0,-20 8,-17L20,-24L20,-6C26,8 14,18 0,18C-14,18 -26,8 -20,-6Z', color, BODY) +
  flat(oval(-8, -1, 3, 4), PUPIL) +
  flat(oval(8, -1, 3, 4), PUPIL) +
  stroke('M-5,7Q-2.5,10 0,7Q2.5,10 5,7', 2.4);
/** The outline of the fish. */
export const FISH = 'M-27,0Q-8,-22 13,-4L27,-15V15L13,4Q-8,22 -27,0Z';
/**
 * Swims to the left, with its nose at x = -27 and its tail at 27. The scale works about (0,0), so
 * 0.55 makes the 54 wide fish about 30 wide and keeps it centred.
 */
export const fish = (color = '#57b9f2', scale = 1) =>
  place(
    0,
    0,
    solid(FISH, color, { ...BODY, shine: [0, 4] }) + flat(oval(-15, -3, 3), INK) + stroke('M-6,-7Q-1,0 -6,7', 2.4),
    { scale },
  );

/**
 * Each entry is a function that builds its markup when called. The joined pieces are painted in
 * the order of the string, so what comes later covers what comes earlier; many icons hide seams
 * and loose ends that way, and swapping pieces brings them to light.
 */
export const icons = {
  coin: () =>
    solid(oval(0, 0, 25), gold, BODY) +
    stroke(oval(0, 0, 17), 2.6, '#d98e12') +
    flat('M-10,2L-12,-12L-4,-6H4L12,-12L10,2C12,14 -12,14 -10,2Z', '#d98e12'),
  // The white facet lines run right up to the edge and over the dark outline, so the outline is
  // drawn once more at the end. Its width repeats the `line` of `BODY`, and both have to change
  // together.
  gem: () =>
    solid('M-15,-21H15L28,-5L0,26L-28,-5Z', '#55d3ff', { ...BODY, shine: null }) +
    flat('M-15,-21L-9,-5H-28ZM15,-21L9,-5H28ZM-9,-5L0,-21L9,-5Z', '#c8f4ff') +
    stroke('M-28,-5H28M-15,-21L-9,-5L0,26L9,-5L15,-21M-9,-5L0,-21L9,-5', 2, '#fff', 0.8) +
    stroke('M-15,-21H15L28,-5L0,26L-28,-5Z', 3.6),
  bolt: () => solid('M6,-30L-20,4H-3L-9,30L20,-8H3Z', '#ffe03d', { ...BODY, shine: [2, 3] }),
  food: () =>
    solid(block(-22, -18, 44, 38, 7), '#e9564d', BODY) +
    solid('M-22,-14C-22,-24 22,-24 22,-14C22,-6 -22,-6 -22,-14Z', '#f3e3c4', PART) +
    place(0, 6, fish('#fff', 0.55)),
  soul: () =>
    solid('M0,-28C18,-10 22,2 20,10C16,28 -16,28 -20,10C-22,0 -14,-4 -12,-12C-6,-8 -2,-16 0,-28Z', '#b07bff', BODY) +
    flat(oval(-7, 8, 3.4, 4.6), '#fff') +
    flat(oval(7, 8, 3.4, 4.6), '#fff'),
  // The rolls come after the paper and cover its ends at y = -24 and 24. The last line of writing
  // stops at x = 3, because the tick, painted on top, begins at 4.
  scroll: () =>
    solid(block(-20, -24, 40, 48, 5), cream, BODY) +
    stroke('M-11,-10H11M-11,0H11M-11,10H3', 3, '#c98a4b') +
    solid(block(-25, -29, 50, 11, 5), wood, { ...BODY, shine: null }) +
    solid(block(-25, 18, 50, 11, 5), wood, { ...BODY, shine: null }) +
    solid('M4,4L11,12L26,-8L20,-13L10,2L8,-1Z', green, PART),
  // The stripes stick out of the cone: one starts at x = -22, where the cone's edge is at about
  // -19. As `inside` they are cut off at its outline.
  party: () =>
    solid('M-26,26L-10,-14L16,12Z', '#ff8ab8', { ...BODY, inside: stroke('M-22,8L-2,24M-16,-6L12,20', 6, '#fff') }) +
    stroke('M2,-10Q0,-24 10,-28M12,4Q26,0 28,10', 4, blue) +
    each(
      [
        [18, -14, gold],
        [-4, -26, green],
        [28, -24, red],
        [26, -4, purple],
      ],
      (x, y, c) => solid(oval(x, y, 4.5), c, { ...PART, line: 2.6 }),
    ),
  // Body, raised paw, head, collar and bell go from back to front. The head's chin lands at y = 14
  // - 8 = 6, on top of the body, and the collar covers that seam.
  luck: () =>
    solid('M-18,22C-24,4 -14,-2 0,-2C14,-2 24,4 18,22Q0,30 -18,22Z', '#fff', BODY) +
    tube('M17,6Q28,-8 22,-20', 12, '#fff', { line: 3.6, shine: 0 }) +
    place(
      -2,
      -8,
      solid('M-18,-4L-18,-22L-7,-15H7L18,-22L18,-4C22,10 10,14 0,14C-10,14 -22,10 -18,-4Z', '#fff', BODY) +
        stroke('M-12,-2Q-8,-6 -4,-2M4,-2Q8,-6 12,-2', 2.6) +
        stroke('M-4,5Q-2,8 0,5Q2,8 4,5', 2.2),
    ) +
    solid('M-14,8Q0,14 14,8L13,3Q0,9 -14,3Z', red, { ...PART, line: 2.6 }) +
    solid(oval(0, 17, 8.5), gold, { ...PART, line: 2.8 }),
  // The handles come first, so that their open ends disappear behind the cup.
  cup: () =>
    hoop('M-14,-18H-27C-28,0 -20,6 -10,4M14,-18H27C28,0 20,6 10,4', 3, gold) +
    solid('M-17,-26H17C18,-2 12,10 0,12C-12,10 -18,-2 -17,-26Z', gold, BODY) +
    solid('M-4,10H4V20H-4Z', gold, PART) +
    solid(block(-15, 18, 30, 10, 4), wood, { ...BODY, shine: null }) +
    flat(star(0, -9, 9, 4.4), '#fff'),
  // The plate covers the lower edge of the dome, which ends at y = 10, one unit below the plate's
  // top.
  feast: () =>
    solid('M-24,10C-24,-24 24,-24 24,10Z', steel, { ...BODY, shine: [3, 6] }) +
    solid(oval(0, -19, 5), gold, PART) +
    solid(block(-29, 9, 58, 9, 4), '#f3f7fb', { ...BODY, shine: null }) +
    stroke('M-15,-16Q-19,-19.5 -15,-23M15,-16Q11,-19.5 15,-23', 3, '#fff'),
  cannon: () =>
    place(
      0,
      2,
      solid('M-20,-2L16,-22L26,-4L-10,16C-24,20 -30,4 -20,-2Z', '#5a6288', BODY) +
        solid('M12,-25L20,-29L33,-6L25,-1Z', '#7480ab', { ...BODY, shine: null }) +
        solid(oval(-8, 14, 13), wood, BODY) +
        flat(oval(-8, 14, 4.5), gold) +
        solid(star(26, -26, 9, 4.5, 6), '#ff9b2e', { ...PART, line: 2.6 }),
    ),
  // The lower heap of sand runs to y = 22, past the glass at 20, and `inside` trims it. The two
  // caps then cover the ends of the glass. The upper sand starts at -12, which leaves the top of
  // the bulb empty.
  hourglass: () =>
    solid('M-15,-20H15C15,-6 4,-4 4,0C4,4 15,6 15,20H-15C-15,6 -4,4 -4,0C-4,-4 -15,-6 -15,-20Z', '#cdeffb', {
      ...BODY,
      shine: null,
      inside: flat('M-12,-12H12Q4,-2 0,0Q-4,-2 -12,-12ZM0,6Q12,12 13,22H-13Q-12,12 0,6Z', '#ffb53a'),
    }) +
    solid(block(-21, -28, 42, 9, 4), red, { ...BODY, shine: null }) +
    solid(block(-21, 19, 42, 9, 4), red, { ...BODY, shine: null }),
  // The red band repeats the page's upper corners: its curves span 8 units, the corner radius of
  // the block. `calendar` uses the same page and band, so a new radius has to be carried into both
  // paths and both blocks.
  seven: () =>
    solid(block(-25, -22, 50, 48, 8), '#fff', BODY) +
    solid('M-25,-6V-14Q-25,-22 -17,-22H17Q25,-22 25,-14V-6Z', red, { ...BODY, shine: null }) +
    stroke('M-12,-28V-18M12,-28V-18', 5) +
    text(0, 21, '7', 28, { fill: '#e9564d', outline: 0 }),
  // The straps cross the lid and the box alike, so they have to follow both.
  chest: () =>
    solid('M-27,-4C-27,-28 27,-28 27,-4Z', wood, BODY) +
    solid(block(-27, -5, 54, 28, 5), '#a55f30', { ...BODY, shine: null }) +
    solid(block(-6, -10, 12, 16, 3), gold, PART) +
    stroke('M-17,-20V22M17,-20V22', 5, gold) +
    flat(oval(0, -2, 2.6), INK),
  // The stripe is 80 wide on a card of 56 and is cut off by `inside`. The turn is applied to the
  // whole group, so fish and star tilt with the card.
  card: () =>
    place(
      0,
      0,
      solid(block(-28, -19, 56, 40, 8), '#ffb53a', { ...BODY, inside: flat('M-40,-12H40V-3H-40Z', '#fff3c9') }) +
        place(-12, 10, fish('#fff', 0.36)) +
        solid(star(16, 9, 9, 4.4), '#fff', { ...PART, line: 2.4 }),
      { turn: -8 },
    ),
  // The ribbon is one flat shape over lid and box and has no outline. The two strokes after it
  // give it side lines and leave its ends open.
  gift: () =>
    solid(block(-23, -6, 46, 32, 5), pink, BODY) +
    solid(block(-27, -15, 54, 14, 4), '#ff9fc0', { ...BODY, shine: null }) +
    flat('M-5,-14H5V25H-5Z', gold) +
    stroke('M-5,-14V25M5,-14V25', 2.4) +
    solid('M0,-14C-22,-10 -22,-30 -10,-28C-4,-27 0,-20 0,-14C0,-20 4,-27 10,-28C22,-30 22,-10 0,-14Z', gold, {
      ...BODY,
      shine: null,
    }),
  // The chimney's foot is slanted to sit on the roof, which falls from (0,-28) to (31,0): at x =
  // 14 the slope is at about -15, at x = 22 at about -8. A new roof slope needs a new foot.
  house: () =>
    solid('M-21,-4H21V24H-21Z', cream, { ...BODY, shine: null }) +
    solid('M-31,0L0,-28L31,0L24,6L0,-14L-24,6Z', red, BODY) +
    solid('M-7,24V10Q0,2 7,10V24Z', wood, PART) +
    solid('M14,-26H22V-8L14,-15Z', wood, { ...PART }),
  flag: () =>
    solid('M-30,6L0,-8L30,6L0,22Z', green, BODY) +
    stroke('M-15,-1L15,14M15,-1L-15,14', 2.4, INK, 0.4) +
    tube('M-4,6V-28', 6, wood, { line: 3, shine: 0 }) +
    solid('M-2,-28L24,-20L-2,-10Z', red, { ...BODY, shine: null }) +
    solid(oval(14, 6, 5, 4), gold, PART) +
    solid(oval(-14, 7, 5, 4), blue, PART),
  // At 1.22 the face reaches from about -29 to 22. Moving it down by 3 makes that -26 to 25, so it
  // is nearly centred in the box.
  hero: () => place(0, 3, catFace(), { scale: 1.22 }),
  // The strap's ends at y = -16 lie behind the body, whose top is at -20.
  bag: () =>
    stroke('M-10,-16C-10,-32 10,-32 10,-16', 8) +
    solid('M-22,26C-28,-4 -20,-20 0,-20C20,-20 28,-4 22,26Q0,30 -22,26Z', '#d98745', BODY) +
    solid(block(-14, 6, 28, 18, 6), '#b5703c', { ...BODY, shine: null }) +
    solid('M-20,-8Q0,4 20,-8L22,2Q0,14 -22,2Z', '#e8a565', { ...PART, line: 3.4 }) +
    solid(block(-4, 0, 8, 12, 3), gold, PART),
  // The grey cat is painted first, smaller and higher up, so it seems to stand behind the other.
  friends: () => place(11, -5, catFace('#9aa6ba'), { scale: 0.86 }) + place(-8, 7, catFace('#f9a642'), { scale: 0.98 }),
  chat: () =>
    solid('M-26,-20Q0,-28 26,-20Q32,-2 24,12Q10,18 -4,16L-18,26L-16,14Q-26,12 -28,4Q-30,-10 -26,-20Z', '#fff', BODY) +
    [-11, 0, 11].map(x => flat(oval(x, -3, 3.6), '#5cc0ff')).join(''),
  plus: () => solid('M-6,-18H6V-6H18V6H6V18H-6V6H-18V-6H-6Z', '#fff', { line: 3.4, shade: null, shine: null }),
  // Four bars through the centre make eight teeth, as each shows at both ends. `each` hands the
  // members of a row over as separate arguments, so even a single angle sits in an array.
  gear: () => {
    const teeth = each([[0], [45], [90], [135]], turn =>
      place(0, 0, solid(block(-28, -7, 56, 14, 4), '#cfdae6', BODY), { turn }),
    );
    // The disc hides where the bars cross. The flat disc of radius 16 in the same colour then
    // covers its middle, so shade and shine remain only towards the rim.
    return (
      teeth +
      solid(oval(0, 0, 20), '#cfdae6', BODY) +
      flat(oval(0, 0, 16), '#cfdae6') +
      solid(oval(0, 0, 8.5), '#7f90a8', PART)
    );
  },
  heart: () =>
    solid('M0,22C-30,2 -28,-22 -13,-22C-5,-22 0,-16 0,-11C0,-16 5,-22 13,-22C28,-22 30,2 0,22Z', '#ff5a6e', BODY),
  // The crossguard comes after the blade and covers its blunt lower end; the grip comes last.
  atk: () =>
    place(
      0,
      0,
      solid('M14,-28L26,-28L26,-16L-4,14L-14,4Z', '#e4edf6', BODY) +
        tube('M-20,4L-3,21', 9, gold, { line: 3.4, shine: 0 }) +
        tube('M-13,14L-23,24', 9, wood, { line: 3.4, shine: 0 }),
    ),
  // The lighter half is a plain rectangle from x = 0 to 40, far larger than the shield; `inside`
  // cuts it to shape.
  def: () =>
    solid('M-22,-22Q0,-30 22,-22V0Q18,20 0,28Q-18,20 -22,0Z', blue, {
      ...BODY,
      inside: flat('M0,-40H40V40H0Z', '#8fd0ff'),
    }),
  level: () =>
    solid('M0,-28L26,-2H12V8H-12V-2H-26Z', green, BODY) +
    solid(block(-12, 12, 24, 11, 3), green, { ...BODY, shine: null }),
  star: () => solid(star(0, 1, 29, 14.5), gold, { ...BODY, shine: [2, 5] }),
  power: () =>
    solid(puff(0, 0, 22, 20, 8, 0.2), '#ff8a3c', { ...PART }) +
    solid('M-14,-8Q-14,-14 -8,-13Q-6,-18 0,-15Q6,-18 8,-12Q15,-13 14,-5V6Q12,16 0,16Q-12,16 -14,6Z', '#ffd9a8', BODY) +
    stroke('M-6,-12V-3M1,-13V-3M8,-11V-3', 2.4),
  breakUp: () =>
    solid('M0,-30L22,-6H10L16,26L0,14L-16,26L-10,-6H-22Z', '#ff7a3d', BODY) +
    solid(star(0, -2, 9, 4), '#fff', { ...PART, line: 2.4 }),
  anvil: () =>
    solid('M-28,-4H24Q20,8 8,9V16L18,25H-14L-6,16V9Q-22,8 -28,-4Z', '#7480ab', BODY) +
    place(
      6,
      -16,
      tube('M4,2L-18,-12', 6, wood, { line: 3, shine: 0 }) + solid('M2,-10L16,-3L10,10L-4,3Z', '#a9b8d0', BODY),
    ),
  // The ribbons end at y = -6, behind the disc, whose top is at 8 - 20 = -12.
  medal: () =>
    solid('M-16,-30H-2L4,-6H-8ZM16,-30H2L-4,-6H8Z', blue, PART) +
    solid(oval(0, 8, 20), gold, BODY) +
    solid(star(0, 8, 11, 5.4), '#fff', { ...PART, line: 2.4 }),
  wear: () =>
    solid('M-10,-20Q0,-12 10,-20L28,-10L20,6L14,2V24H-14V2L-20,6L-28,-10Z', '#ff7a6b', BODY) +
    solid('M0,0L6,8H2V18H-2V8H-6Z', '#fff', { ...PART, line: 2.4 }),
  sword: () =>
    solid('M18,-29L29,-18L-2,16L-14,4Z', '#9fe4ff', BODY) +
    stroke('M21,-22L-5,7', 2.4, '#fff', 0.9) +
    tube('M-22,0L2,24', 9, gold, { line: 3.4, shine: 0 }) +
    tube('M-13,13L-25,25', 10, '#a5623a', { line: 3.4, shine: 0 }),
  armor: () =>
    solid('M-24,-22L-9,-26Q0,-16 9,-26L24,-22L26,-4L18,0V24Q0,30 -18,24V0L-26,-4Z', gold, BODY) +
    solid(star(0, 4, 10, 5), red, { ...PART, line: 2.6 }) +
    stroke('M-18,16Q0,22 18,16', 2.6),
  helmet: () =>
    solid('M-26,14C-30,-30 30,-30 26,14L16,18V4H-16V18Z', '#b9cbe0', BODY) +
    stroke('M0,-20V4', 4, gold) +
    solid('M-4,-20C-8,-34 10,-36 20,-30C12,-28 12,-22 14,-18Z', red, { ...PART, line: 3.2 }),
  ring: () =>
    hoop(oval(0, 9, 17, 16), 6.5, gold) +
    solid('M-10,-28H10L18,-18L0,-2L-18,-18Z', '#ff5fa8', { ...BODY, shine: null }) +
    stroke('M-18,-18H18M-6,-18L0,-2L6,-18', 2, '#fff', 0.8),
  // The tassels start at y = 23, the lower edge of the bottom cap (15 + 8), so they move with it.
  // The ribs are `inside` and therefore end at the lantern's outline.
  lantern: () =>
    stroke('M0,-30V-22', 4) +
    solid('M-24,0C-24,-22 24,-22 24,0C24,22 -24,22 -24,0Z', red, {
      ...BODY,
      inside: stroke('M-10,-22Q-16,0 -10,22M10,-22Q16,0 10,22', 3, '#b8321f'),
    }) +
    solid(block(-11, -24, 22, 8, 3), gold, PART) +
    solid(block(-11, 15, 22, 8, 3), gold, PART) +
    stroke('M-5,23V31M0,23V32M5,23V31', 3, gold) +
    place(0, 0, fish('#ffe28a', 0.42)),
  bell: () =>
    solid('M-24,14C-16,8 -20,-22 0,-22C20,-22 16,8 24,14Q0,22 -24,14Z', gold, BODY) +
    solid(oval(0, 20, 6), '#d98e12', PART) +
    solid(oval(0, -25, 5), gold, PART),
  chick: () =>
    solid('M-22,6C-24,-22 22,-24 23,4C24,24 -20,26 -22,6Z', '#ffdf4d', BODY) +
    solid('M-4,-20Q-6,-32 4,-30Q2,-26 6,-20Z', '#ffdf4d', { ...PART, line: 3.2 }) +
    flat(oval(-8, -3, 3.6, 4.4), PUPIL) +
    flat(oval(10, -3, 3.6, 4.4), PUPIL) +
    solid('M-4,3H6L1,9Z', '#ff8a3c', { ...PART, line: 2.6 }) +
    stroke('M-21,8Q-12,16 -8,6', 3),
  glass: () =>
    tube('M8,8L24,24', 10, wood, { line: 3.6, shine: 0 }) +
    solid(oval(-5, -5, 18), '#d7f3ff', { ...BODY, shade: null, shine: [4, 5] }),
  mail: () =>
    solid(block(-27, -18, 54, 38, 6), '#fff', BODY) +
    stroke('M-25,-15L0,6L25,-15', 3.6) +
    solid('M0,12C-10,4 -9,-4 -4,-4C-1,-4 0,-2 0,0C0,-2 1,-4 4,-4C9,-4 10,4 0,12Z', red, { ...PART, line: 2.4 }),
  // skills
  slash: () => flat('M-30,22Q-14,-18 30,-28Q4,-4 -30,22Z', '#fff') + flat('M-22,30Q2,6 30,-6Q10,20 -22,30Z', '#ffe14d'),
  guard: () =>
    place(
      0,
      0,
      solid('M-20,-20Q0,-28 20,-20V0Q16,18 0,26Q-16,18 -20,0Z', '#fff', { ...PART }) +
        place(0, 0, fish('#4aa8f5', 0.5)),
    ),
  // The transform turns a fish about its own centre and then moves it. In the opposite order the
  // places would swing round the centre of the icon. At -30 degrees a fish that faces left dives
  // to the lower left.
  storm: () =>
    each(
      [
        [-14, -12, 0.5, -30],
        [12, -2, 0.62, -30],
        [-8, 16, 0.46, -30],
      ],
      (x, y, s, r) => `<g transform="translate(${x},${y}) rotate(${r})">${fish('#fff', s)}</g>`,
    ),
  roar: () =>
    solid('M-24,10L-26,-18L-12,-6L0,-24L12,-6L26,-18L24,10Z', '#ffe14d', BODY) +
    solid(block(-24, 10, 48, 10, 4), '#ffe14d', { ...BODY, shine: null }) +
    flat(oval(0, 0, 4.5), red),
  // The shackle is painted first, so its feet at y = -2 vanish behind the case, which begins at
  // -4.
  lock: () =>
    hoop('M-11,-2V-12C-11,-28 11,-28 11,-12V-2', 4.5, steel) +
    solid(block(-18, -4, 36, 28, 6), gold, BODY) +
    flat(oval(0, 8, 4), INK) +
    stroke('M0,8V15', 4),
  tick: () => solid('M-20,0L-10,-9L-3,0L16,-19L25,-9L-3,20Z', green, { ...BODY, shine: [2, 3] }),
  arrow: () => solid('M-14,-24L16,0L-14,24L-14,10L0,0L-14,-10Z', '#fff', { line: 4, shade: null, shine: null }),
  back: () =>
    solid('M-26,0L-2,-22V-9H14Q26,-9 26,4V18H14V10Q14,8 11,8H-2V22Z', '#fff', { line: 4, shade: null, shine: null }),
  more: () => [-13, 0, 13].map(x => solid(oval(x, 0, 5.4), '#fff', { line: 3, shade: null, shine: null })).join(''),
  // The wrapper calls the function of the same name above, not this entry, and passes nothing on.
  // Arguments from a caller can therefore never replace the default colour and scale.
  fish: () => fish(),
  catFace: () => catFace(),
  bow: () =>
    stroke('M-8,-27Q-14,0 -8,27', 2.6, cream) +
    tube('M-8,-27C12,-24 22,-10 18,0C22,10 12,24 -8,27', 8, '#c98446', { line: 3.4, shine: 0.4 }) +
    tube('M-24,0H12', 5, cream, { line: 3, shine: 0 }) +
    solid('M10,-8L27,0L10,8Z', steel, PART),
  wand: () => tube('M-20,24L6,-6', 8, wood, { line: 3.4, shine: 0.4 }) + solid(star(9, -11, 19, 9), gold, BODY),
  moon: () =>
    solid('M8,-27C-14,-26 -26,-8 -22,8C-18,24 2,32 20,20C4,20 -8,8 -6,-6C-4,-18 0,-24 8,-27Z', '#ffe27a', BODY) +
    solid(star(16, -8, 10, 4.6), '#ffffff', { ...PART, line: 2.6 }),
  // The path of the ring is left open. It passes in front of the planet, and the missing stretch
  // is the part that would lie behind it.
  planet: () =>
    solid(oval(0, 0, 19), '#ff9d5c', { ...BODY, inside: flat('M-24,-8Q-8,-14 4,-8T24,-10V-24H-24Z', '#ffd08a') }) +
    hoop('M-17,7C-34,14 -32,20 -16,16C4,11 30,-4 31,-11C31,-16 24,-15 17,-11', 4, '#ffe98a'),
  // Each notch is an arc of radius 6 across a gap of 12, so a half circle. The sweep flag of 0
  // bends it into the ticket; with 1 it would bulge outwards.
  ticket: () =>
    place(
      0,
      0,
      solid('M-29,-16H29V-6A6,6,0,0,0,29,6V16H-29V6A6,6,0,0,0,-29,-6Z', '#ff7fa8', BODY) +
        solid(star(-4, 1, 12, 6), gold, PART) +
        stroke('M15,-11V11', 2.6, '#ffffff', 0.9),
      { turn: -12 },
    ),
  // The legs come first so that the body covers their upper ends. The slot runs from x = -8 to 4,
  // which puts its middle at -2, right under the coin.
  piggy: () =>
    solid('M14,14H22V25H12ZM-18,14H-8V25H-18Z', '#ff8ab0', PART) +
    solid(
      'M-25,2C-26,-16 -8,-22 6,-20L16,-27L17,-15C22,-12 24,-8 25,-4H30V8H24C20,16 10,20 0,20C-16,20 -25,12 -25,2Z',
      '#ffb0c8',
      BODY,
    ) +
    flat(oval(14, -4, 2.8, 3.6), PUPIL) +
    stroke('M-8,-13H4', 4) +
    solid(oval(-2, -25, 7), gold, PART),
  // The second arrow is the first one turned by half a circle: a point (x,y) becomes (-x, 2 - y),
  // as (-26,-8) becomes (26,10). A change to one path has to be carried over to the other by that
  // rule.
  swap: () =>
    solid('M-26,-8L-12,-24V-15H12Q24,-15 24,-2H14Q14,-5 10,-5H-12V4Z', blue, BODY) +
    solid('M26,10L12,26V17H-12Q-24,17 -24,4H-14Q-14,7 -10,7H12V-2Z', '#ffb53a', BODY),
  // The band is one path drawn twice, 11 wide and then 4.5 wide in steel, which leaves a dark edge
  // of 3.25 on both sides. Both copies need the same path. The cups cover the ends.
  headset: () =>
    stroke('M-20,4V-6C-20,-30 20,-30 20,-6V4', 11) +
    stroke('M-20,4V-6C-20,-30 20,-30 20,-6V4', 4.5, steel) +
    solid(block(-28, -4, 14, 24, 6), red, BODY) +
    solid(block(14, -4, 14, 24, 6), red, BODY) +
    stroke('M21,20Q20,28 6,27', 4) +
    solid(oval(2, 27, 6, 4.5), '#5a6288', PART),
  bin: () =>
    solid('M-19,-10H19L15,26Q0,30 -15,26Z', green, BODY) +
    solid(block(-24, -20, 48, 11, 5), '#a6e07a', { ...BODY, shine: null }) +
    solid(block(-8, -27, 16, 8, 4), '#a6e07a', PART) +
    solid('M0,-3L10,9H4V18H-4V9H-10Z', '#ffffff', { ...PART, line: 2.6 }),
  book: () =>
    solid('M-29,-18Q-14,-26 0,-16Q14,-26 29,-18V18Q14,12 0,22Q-14,12 -29,18Z', '#e8564f', { ...BODY, shine: null }) +
    solid('M-25,-21Q-12,-27 0,-18Q12,-27 25,-21V12Q12,7 0,16Q-12,7 -25,12Z', cream, PART) +
    stroke('M0,-17V15', 2.6) +
    place(-12, -4, catFace(), { scale: 0.42 }) +
    stroke('M7,-11L19,-14M7,-3L19,-6M7,5L19,2', 2.6, '#c98a4b'),
  // `block` takes a left edge, so half the width is subtracted after the side is applied: the
  // inner plates span 10 to 20 and -20 to -10. The arrow stands outside the turned group and stays
  // upright.
  dumbbell: () =>
    place(
      0,
      0,
      tube('M-18,0H18', 8, steel, { line: 3.4, shine: 0.5 }) +
        both(
          side =>
            solid(block(side * 15 - 5, -17, 10, 34, 4), '#5a6288', BODY) +
            solid(block(side * 24 - 4.5, -12, 9, 24, 4), '#7480ab', BODY),
        ),
      { turn: -28 },
    ) + solid('M16,-31L28,-18H21V-8H11V-18H4Z', green, { ...PART, line: 2.8 }),
  key: () =>
    place(
      0,
      0,
      tube('M2,0H28M18,2V11M26,2V9', 8, gold, { line: 3.4, shine: 0 }) +
        hoop(oval(-13, 0, 10), 7, gold) +
        flat(oval(-13, -10, 5, 2), '#ffffff', 0.6),
      { turn: -38 },
    ),
  // The balls sit two units above the crown's tips, so the list has to follow the path when a tip
  // moves.
  crown: () =>
    solid('M-26,18L-29,-14L-13,-2L0,-24L13,-2L29,-14L26,18Q0,26 -26,18Z', gold, BODY) +
    solid(oval(0, 7, 6), red, PART) +
    each(
      [
        [-29, -16],
        [0, -26],
        [29, -16],
      ],
      (x, y) => solid(oval(x, y, 4.5), '#ffe98a', { ...PART, line: 2.6 }),
    ),
  // The round base comes last and covers the foot of the stem, which reaches y = 8, while the base
  // begins at 6.
  sprout: () =>
    tube('M0,8V-10', 6, green, { line: 3, shine: 0 }) +
    solid('M0,-8C-4,-26 -22,-28 -28,-24C-26,-10 -14,-4 0,-8Z', green, BODY) +
    solid('M0,-8C4,-28 18,-32 26,-29C26,-14 14,-6 0,-8Z', '#a6e07a', BODY) +
    solid(oval(0, 17, 19, 11), gold, BODY) +
    stroke(oval(0, 16, 12, 6), 2.4, '#d98e12'),
  calendar: () =>
    solid(block(-25, -22, 50, 48, 8), '#ffffff', BODY) +
    solid('M-25,-6V-14Q-25,-22 -17,-22H17Q25,-22 25,-14V-6Z', blue, { ...BODY, shine: null }) +
    stroke('M-12,-28V-18M12,-28V-18', 5) +
    solid('M-14,8L-7,2L-2,8L11,-3L17,4L-2,20Z', green, PART),
  dice: () =>
    place(
      0,
      0,
      solid(block(-22, -22, 44, 44, 10), '#ffffff', BODY) +
        each(
          [
            [-10, -10],
            [10, 10],
            [0, 0],
            [10, -10],
            [-10, 10],
          ],
          (x, y) => flat(oval(x, y, 4.4), red),
        ),
      { turn: -14 },
    ),
  headsUp: () =>
    solid('M-24,10V-10L6,-22V22Z', '#ffb53a', BODY) +
    solid(block(-29, -9, 12, 18, 4), red, PART) +
    stroke('M14,-12Q20,0 14,12M21,-19Q31,0 21,19', 4.5),
  // The trunk's top at y = 4 lies behind the leaves, so the trunk has to be painted first.
  tree: () =>
    solid('M-7,28L-4,4H4L7,28Z', wood, PART) +
    solid(puff(0, -8, 23, 18, 8, 0.3), green, BODY) +
    each(
      [
        [-10, -10],
        [8, -16],
        [6, 0],
      ],
      (x, y) => solid(oval(x, y, 4.5), red, { ...PART, line: 2.4 }),
    ),
  // The inner flame sets `line` to 0, so it has no outline and reads as a glow within the outer
  // one.
  gauge: () =>
    solid('M0,-27C18,-14 24,0 20,12C15,27 -15,27 -20,12C-24,0 -18,-14 0,-27Z', '#ff8a3c', BODY) +
    solid('M0,-8C9,0 11,6 9,12C6,20 -6,20 -9,12C-11,6 -9,0 0,-8Z', '#ffe14d', { ...PART, line: 0 }),
  // The awning overlaps the wall's top edge at y = -4, so it comes after the wall. The white
  // stripes are flat and have to follow the red they are painted on.
  shop: () =>
    solid(block(-22, -4, 44, 30, 4), cream, BODY) +
    solid('M-27,-22H27L30,-4Q22,4 15,-4Q7,4 0,-4Q-7,4 -15,-4Q-22,4 -30,-4Z', red, BODY) +
    flat('M-14,-21H-5L-7,-4Q-11,0 -15,-4ZM5,-21H14L15,-4Q11,0 7,-4Z', '#ffffff') +
    solid(block(-6, 8, 13, 18, 3), wood, PART),
  cross: () =>
    solid('M-15,-9L-9,-15L0,-6L9,-15L15,-9L6,0L15,9L9,15L0,6L-9,15L-15,9L-6,0Z', '#ffffff', {
      line: 3.6,
      shade: null,
      shine: null,
    }),
  // The ropes are painted first and run from y = 12 to 22, so the balloon above and the basket,
  // which begins at 20, cover their ends. The cream band overshoots the balloon and is trimmed by
  // `inside`.
  balloon: () =>
    stroke('M-7,12L-4,22M7,12L4,22', 3) +
    solid(block(-8, 20, 16, 10, 3), wood, PART) +
    solid('M0,14C-20,8 -26,-4 -24,-15L-22,-30L-12,-23Q0,-26 12,-23L22,-30L24,-15C26,-4 20,8 0,14Z', '#ff6f61', {
      ...BODY,
      inside: flat('M-8,-30Q-14,-8 -5,18H5Q14,-8 8,-30Z', cream),
    }) +
    stroke('M-12,-8Q-9,-4 -6,-8M6,-8Q9,-4 12,-8', 2.6),
};
