// The cats' post office: its counter, its letters and parcels, and what the staff do while the inbox is empty.
import { block, each, flat, hoop, oval, place, solid, star, stroke, tube } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { type Cat, drawCat } from '../parts/cat.ts';
import { BODY, fish, icons, PART, red } from '../parts/icons.ts';
import { paper, shadow, sign, wooden } from '../parts/widgets.ts';
import { catHead, pawPrint } from './shapes.ts';

const ENVELOPE = '#fffaf0';
const CARDBOARD = '#dfa767';

const cat = (x: number, y: number, look: Cat, scale = 1) =>
  place(
    x,
    y,
    drawCat(() => look, { outer: 3, shadow: false }),
    { scale },
  );

// Letters, about 92 wide, drawn round their middle.

export const sealedLetter = () =>
  solid(block(-46, -31, 92, 62, 8), ENVELOPE, BODY) +
  stroke('M-43,-27L0,6L43,-27', 3.2) +
  solid(star(0, 6, 16, 13.5, 9), red, PART) +
  place(0, 7, pawPrint('#ffe3d6'), { scale: 0.5 });

export const openedLetter = () =>
  solid('M-44,-10L0,-44L44,-10V30H-44Z', '#e6cfa6', PART) +
  solid(block(-33, -32, 66, 56, 4), '#ffffff', PART) +
  stroke('M-22,-20H22M-22,-10H10', 3, '#c9a878') +
  solid('M-44,-10L0,16L44,-10V32Q44,38 38,38H-38Q-44,38 -44,32Z', '#f3e2c2', BODY);

/** A parcel from which a fish's tail sticks out. */
export const parcel = () =>
  place(28, -30, fish('#8fd0ff', 0.8), { turn: 120 }) +
  solid(block(-44, -24, 80, 64, 7), CARDBOARD, { ...BODY, inside: stroke('M-4,-24V40M-44,6H36', 6, red) }) +
  hoop(oval(-15, -30, 10, 6), 3.4, red, 2.4) +
  hoop(oval(7, -30, 10, 6), 3.4, red, 2.4) +
  place(24, 24, sealedLetter(), { scale: 0.56, turn: -12 });

const cap =
  solid('M-46,-192C-50,-236 50,-236 46,-192Z', '#3fa46a') +
  solid(block(-54, -198, 108, 14, 7), '#2c7a4c', PART) +
  solid(oval(0, -211, 8), '#ffc928', PART);

function pigeonholes() {
  const holes = Array.from({ length: 8 }, (_, i) => {
    const [x, y] = [20 + (i % 4) * 62, 16 + Math.floor(i / 4) * 60];
    const sleeper = place(x + 28, y + 36, icons.catFace());
    const letter = place(x + 28, y + 34, sealedLetter(), { scale: 0.5, turn: ((i * 37) % 40) - 20 });
    return solid(block(x, y, 56, 54, 5), wooden.deep, { ...PART, inside: i === 6 ? sleeper : i === 1 ? '' : letter });
  });
  return solid(block(12, 8, 258, 134, 8), wooden.face, BODY) + holes.join('');
}

/** The clerk franks every letter with his paw, and one colleague has been sorted into a pigeonhole. */
export const postOffice = () =>
  picture(
    636,
    176,
    flat('M0,0H636V176H0Z', paper.face) +
      solid(block(2, 2, 632, 172, 20), '#b5ebd9', {
        line: 4,
        shade: null,
        shine: null,
        inside:
          Array.from({ length: 16 }, (_, i) => flat(`M${i * 42},0H${i * 42 + 20}V176H${i * 42}Z`, '#9fe0cf')).join('') +
          pigeonholes() +
          sign(540, 38, '喵星邮局', { size: 28 }) +
          cat(362, 166, { fur: '#ffc27a', eyes: 'happy', cloth: '#3fa46a', hat: cap, tilt: -5 }, 0.64) +
          solid(block(-10, 144, 660, 44, 4), wooden.light, BODY) +
          place(
            362,
            156,
            solid(block(-40, -9, 80, 20, 3), ENVELOPE, PART) + place(14, 1, pawPrint(red), { scale: 0.44 }),
          ) +
          place(486, 118, sealedLetter(), { scale: 0.72, turn: 8 }) +
          place(580, 112, parcel(), { scale: 0.9 }),
      }),
  );

const scene = (drawing: string) => centred(460, 340, shadow(oval(0, 150, 190, 14), 0.2) + drawing);

const lonely: Cat = { fur: '#ffb45c', coat: 'tabby', coatColor: '#e08a2e', eyes: 'happy', cloth: '#5cc0ff', turn: 0.8 };

/** A cat offers a fish to its own reflection in a mirror. */
export const mirrorFriend = () =>
  scene(
    tube('M80,148L104,90M156,148L132,90', 12, wooden.face) +
      solid(oval(118, -14, 84, 124), '#cdeffc', {
        inside:
          place(128, 130, cat(0, 0, lonely, 0.8), { scaleX: -1 }) + stroke('M150,-110L186,-60', 9, '#ffffff', 0.7),
      }) +
      hoop(oval(118, -14, 86, 126), 10, '#ffc928') +
      cat(-104, 148, { ...lonely, armR: [88, -76, 62, -60], frontR: place(104, -88, fish(), { turn: -30 }) }) +
      place(4, -110, icons.heart(), { scale: 0.8, turn: 10 }),
  );

/** A cat wrapped up as a gift. */
export const catAsGift = () =>
  scene(
    cat(0, 110, {
      fur: '#f4f0ea',
      coat: 'patch',
      eyes: 'big',
      cloth: '#ffd23f',
      tilt: 6,
      hat: solid('M0,-204L-34,-228V-186ZM0,-204L34,-228V-186Z', red, BODY) + solid(oval(0, -204, 10), red, PART),
    }) +
      solid(block(-112, 36, 224, 114, 10), '#8fd0ff', { inside: flat('M-18,30H18V156H-18Z', red) }) +
      place(156, 100, solid(block(-62, -16, 124, 32, 8), '#8fd0ff', { inside: flat('M-12,-20H12V20H-12Z', red) }), {
        turn: 54,
      }),
  );

/** A cat listens at a tin-can telephone whose other end lies on the floor. */
export const silentTelephone = () => {
  const can = solid(block(-26, -21, 52, 42, 7), '#d5e0ec', { ...BODY, inside: flat('M-10,-24H12V24H-10Z', red) });
  return scene(
    stroke('M62,-6C150,-20 60,140 150,130', 3.4) +
      cat(-84, 148, { fur: '#9aa6ba', eyes: 'stern', mouth: 'flat', cloth: '#b98cff', armR: [108, -128, 84, -76] }) +
      place(36, -4, can, { turn: -8 }) +
      place(176, 128, can) +
      caption(120, -90, '喂？', 44, { fill: '#ffe14d' }),
  );
};

export const catInMailbox = () =>
  scene(
    tube('M0,60V144', 26, wooden.face) +
      tube('M112,40C170,60 186,0 170,-24', 20, '#ffc27a') +
      tube('M96,-20V-140', 8, wooden.dark) +
      solid('M96,-146H150L136,-128L150,-110H96Z', '#ffc928', BODY) +
      solid('M-118,76V-30C-118,-150 118,-150 118,-30V76Z', '#3fa46a') +
      solid('M-96,60V-28C-96,-122 96,-122 96,-28V60Z', '#274a38', {
        shine: null,
        inside: place(0, 140, catHead({ fur: '#ffc27a', eyes: 'sleepy', mouth: 'smirk' }), { scale: 0.92 }),
      }) +
      each([[-44], [44]], x => solid(oval(x, 62, 21, 15), '#ffc27a', BODY)),
  );

/** Writing paper with an airmail edge and a muddy signature. */
export function writingPaper(width: number, height: number) {
  const stripes = Array.from({ length: 30 }, (_, i) => {
    const x = i * 30 - height;
    return flat(`M${x},${height}L${x + height},0H${x + height + 16}L${x + 16},${height}Z`, i % 2 ? red : '#4aa8f5');
  });
  return picture(
    width,
    height,
    solid(block(2, 2, width - 4, height - 4, 12), ENVELOPE, { ...PART, ink: wooden.dark, inside: stripes.join('') }) +
      flat(block(13, 13, width - 26, height - 26, 6), ENVELOPE) +
      place(width - 62, height - 56, pawPrint('#f3ddb4'), { scale: 1.7, turn: 18 }),
  );
}
