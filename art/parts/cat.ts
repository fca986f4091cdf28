// The construction kit for cats. A `Cat` describes one: everything is optional, and `drawCat` draws it. Its feet stand
// at (0,0), its crown is at -204, and its ears reach -238. The kinds of eyes, mouths, heads and coats are in face.ts.
// The heroes (art/heroes/) show what can be done with it.
import {
  bold,
  dark,
  FLOOR_SHADOW,
  flat,
  inner,
  oval,
  type Point,
  place,
  round,
  solid,
  tube,
  withLine,
} from '../kit/draw.ts';
import {
  COATS,
  type CoatKind,
  EAR,
  EYES,
  type EyeKind,
  HEADS,
  type HeadShape,
  INNER_EAR,
  MOUTHS,
  type MouthKind,
} from './face.ts';

/** Where the paw is and where the arm bends. */
export type Arm = readonly [pawX: number, pawY: number, bendX: number, bendY: number];

export interface Cat {
  // The cat itself. Texts are colours, or drawings where that is said.
  fur?: string;
  /** The pattern on its head. */
  coat?: CoatKind;
  coatColor?: string;
  muzzle?: string;
  innerEar?: string;
  earColor?: string;
  eyeColor?: string;
  eyes?: EyeKind;
  /** The second eye, where it differs. */
  eyes2?: EyeKind;
  mouth?: MouthKind;
  /** A drawing above the eyes. */
  brow?: string;
  blush?: string;
  head?: HeadShape;
  /** Added to the body's width. */
  wide?: number;
  /** How far each foot stands from the middle. */
  stance?: number;
  /** Path data of the tail, and a drawing on its tip. */
  tail?: string;
  tailTip?: string;
  // How it holds itself.
  /** Where the face looks: -1 is left, 1 is right. */
  turn?: number;
  /** Degrees by which the head leans. */
  tilt?: number;
  headScale?: number;
  headY?: number;
  armL?: Arm;
  armR?: Arm;
  // What it wears: colours, then drawings from the body outwards.
  cloth?: string;
  sleeve?: string;
  glove?: string;
  leg?: string;
  boot?: string;
  /** Painted on the torso, cut off at its edge. */
  dress?: string;
  skirt?: string;
  over?: string;
  /** Cape, wings, tanks: behind the body. */
  behind?: string;
  /** In front of the arms: a satchel. */
  apron?: string;
  /** In place of the ears that stand up by themselves: hats have their own. */
  ears?: string;
  hood?: string;
  hat?: string;
  /** On the face: glasses, a moustache. */
  mask?: string;
  /** In front of the whole head: a glass helmet, a beard. */
  visor?: string;
  // What it holds: behind the body, in the paw, in front of all.
  behindL?: string;
  behindR?: string;
  holdL?: string;
  holdR?: string;
  frontL?: string;
  frontR?: string;
  /** Instead of the torso, legs or tail: a cat that is a ball or sits on something. */
  body?: string;
  legless?: boolean;
}

/** The joints that parts turn about. */
export const JOINTS = {
  body: [0, -24],
  tail: [40, -26],
  legL: [-20, -32],
  legR: [20, -32],
  armL: [-31, -76],
  armR: [31, -76],
  head: [0, -90],
} as const satisfies Record<string, Point>;
export type Joint = keyof typeof JOINTS;

/** One drawing of the cat. Pieces of one joint move together. */
export interface Piece {
  name: string;
  joint: Joint;
  drawing: string;
  /**
   * Pieces that take each other's place: open eyes ('awake') or closed ones, a closed mouth ('calm') or an open one.
   */
  mood?: 'awake' | 'blink' | 'calm' | 'gape';
}

const torso = (wide = 0) =>
  `M${-28 - wide * 0.4},-92C${-44 - wide},-70 ${-50 - wide},-42 ${-46 - wide},-20C${-44 - wide},-10 ${44 + wide},-10 ${46 + wide},-20C${50 + wide},-42 ${44 + wide},-70 ${28 + wide * 0.4},-92Z`;
/** The shadow under the chin. */
export const chin = (headY = 0) => flat(oval(0, -96 + headY, 62, 26), '#5c1f3a', 0.22);

export const ARM_L: Arm = [-52, -40, -50, -62];
export const ARM_R: Arm = [52, -40, 50, -62];

/** Whether a piece shows while the cat neither blinks nor shouts. */
export const isUsual = ({ mood }: Piece) => mood !== 'blink' && mood !== 'gape';

/** All pieces of a cat from back to front, for figures that move. For a still picture use `drawCat`. */
export function pieces(cat: Cat): Piece[] {
  const { fur = '#f7a845', turn = 0, wide = 0, stance = 22, cloth = '#4b7bd8' } = cat;
  const { sleeve = cloth, glove = fur, boot = fur, leg = sleeve, armL = ARM_L, armR = ARM_R } = cat;
  const limb = (side: -1 | 1, [x, y, bendX, bendY]: Arm) =>
    tube(`M${side * (31 + wide * 0.5)},-76Q${bendX},${bendY} ${x},${y}`, 25, sleeve, { shine: 0.22 });
  const paw = ([x, y]: Arm) => solid(oval(x, y, 14.5, 13.5), glove, { shade: [-2, -4], shine: [2, 4] });
  const foot = (side: -1 | 1) => {
    const x = side * stance;
    return cat.legless
      ? ''
      : tube(`M${x - side * 2},-32L${x},-16`, 32, leg, { shine: 0 }) +
          solid(`M${x - 21},-8C${x - 22},-24 ${x + 22},-24 ${x + 21},-8C${x + 20},1 ${x - 20},1 ${x - 21},-8Z`, boot, {
            shade: [-1, -4],
            shine: [1, 4],
          });
  };
  const tail = cat.tail ?? 'M40,-26C76,-22 96,-44 88,-74C84,-90 70,-88 72,-74';
  const all: Piece[] = [
    { name: 'behind', joint: 'body', drawing: cat.behind ?? '' },
    { name: 'tail', joint: 'tail', drawing: (tail && tube(tail, 21, fur, { shine: 0.25 })) + (cat.tailTip ?? '') },
    { name: 'behindL', joint: 'armL', drawing: cat.behindL ?? '' },
    { name: 'behindR', joint: 'armR', drawing: cat.behindR ?? '' },
    { name: 'legL', joint: 'legL', drawing: foot(-1) },
    { name: 'legR', joint: 'legR', drawing: foot(1) },
    {
      name: 'body',
      joint: 'body',
      drawing:
        (cat.body ??
          solid(torso(wide), cloth, { shade: [-5, -6], shine: null, inside: (cat.dress ?? '') + chin(cat.headY) })) +
        (cat.skirt ?? '') +
        (cat.over ?? ''),
    },
    { name: 'armL', joint: 'armL', drawing: limb(-1, armL) + (cat.holdL ?? '') + paw(armL) },
    { name: 'armR', joint: 'armR', drawing: limb(1, armR) + (cat.holdR ?? '') + paw(armR) },
    { name: 'apron', joint: 'body', drawing: cat.apron ?? '' },
    ...headPieces(cat, fur, turn),
    { name: 'frontL', joint: 'armL', drawing: cat.frontL ?? '' },
    { name: 'frontR', joint: 'armR', drawing: cat.frontR ?? '' },
  ];
  return all.filter(piece => piece.drawing);
}

function headPieces(cat: Cat, fur: string, turn: number): Piece[] {
  const { coat = 'tabby', coatColor = dark(fur, 0.28), muzzle = '#fff3df', innerEar = '#ffb3ab', earColor = fur } = cat;
  const { eyeColor = '#2f9a6b', eyes = 'open', eyes2 = eyes, mouth = 'w', blush = '#ff7f74' } = cat;
  const ear = (side: number) =>
    place(0, 0, solid(EAR, earColor, { shine: [4, 4] }) + flat(INNER_EAR, innerEar), { scaleX: side, scaleY: 1 });
  const ears = cat.ears ?? place(turn * 4, 0, ear(1)) + place(turn * 5, 0, ear(-1 + Math.abs(turn) * 0.05));
  const skull = solid(HEADS[cat.head ?? 'round'], fur, {
    line: 5,
    shade: [-3, -8],
    shine: [2, 8],
    inside:
      place(turn * 10, 0, COATS[coat](coatColor)) +
      (coat === 'blaze' || coat === 'mask' || coat === 'tuxedo'
        ? ''
        : place(turn * 14, 0, flat(oval(0, -100, 34, 24), muzzle))),
  });
  const cheeks = inner(
    flat(oval(-57, -104, 13, 7.5), blush, 0.55) + flat(oval(57 - turn * 8, -104, 13 - turn * 3, 7.5), blush, 0.55),
  );
  const nose = solid('M-7.5,-112.5Q0,-115.5 7.5,-112.5Q6,-105 0,-104Q-6,-105 -7.5,-112.5Z', '#f0736f', {
    line: 2.8,
    shade: null,
    shine: null,
  });
  // The face slides over the round head when the cat looks aside.
  const onFace = (drawing: string, more = 0) => place(turn * (12 + more), 0, drawing);
  const look = (kind: EyeKind, kind2: EyeKind) =>
    onFace(
      EYES[kind](-36 + turn * 2, -131, eyeColor, {
        look: 1.5 + turn * 2,
        narrow: 1 + Math.min(0, turn) * 0.1,
        fur,
        side: -1,
      }) +
        EYES[kind2](36 - turn * 2, -131, eyeColor, {
          look: -1.5 + turn * 2,
          narrow: 1 - Math.max(0, turn) * 0.1,
          fur,
          side: 1,
        }),
    );
  // Covered eyes stay covered, and eyes that are closed anyway do not blink.
  const lid = (kind: EyeKind): EyeKind => (['hidden', 'happy', 'wink'].includes(kind) ? kind : 'closed');
  const shown = mouth !== 'hidden';
  const head = (name: string, drawing: string, mood?: Piece['mood']): Piece => ({
    name,
    joint: 'head',
    drawing: drawing && onNeck(cat, drawing),
    ...(mood && { mood }),
  });
  return [
    head('head', (cat.hood ?? '') + ears + skull + onFace(cheeks)),
    head('eyes', look(eyes, eyes2), 'awake'),
    head('lids', look(lid(eyes), lid(eyes2)), 'blink'),
    head('mouth', shown ? onFace(MOUTHS[mouth](), 3) : '', 'calm'),
    head('gape', shown ? onFace(MOUTHS.shout(), 3) : '', 'gape'),
    head('hat', onFace(nose, 3) + onFace(cat.brow ?? '') + (cat.hat ?? '') + (cat.mask ?? '')),
    head('visor', cat.visor ?? ''),
  ];
}

const onNeck = ({ tilt = 0, headScale = 1, headY = 0 }: Cat, drawing: string) =>
  tilt || headScale !== 1 || headY
    ? `<g transform="translate(0,${headY}) rotate(${tilt},0,-90) translate(0,${round(-90 + 90 * headScale)}) scale(${headScale})">${drawing}</g>`
    : drawing;

export interface Portrayal {
  /** Line weight and the outer line: small figures need both heavier. */
  line?: number;
  outer?: number;
  shadow?: boolean;
  blink?: boolean;
  gape?: boolean;
}
/** The cat as one drawing. It takes a function, so that what the cat wears and holds gets the same line weight. */
export const drawCat = (
  cat: () => Cat,
  { line = 1, outer = 2.2, shadow = true, blink = false, gape = false }: Portrayal = {},
) =>
  withLine(line, () => {
    const who = cat();
    const figure = pieces(who)
      .filter(({ mood }) => !mood || mood === (blink ? 'blink' : 'awake') || mood === (gape ? 'gape' : 'calm'))
      .map(({ drawing }) => drawing)
      .join('');
    const ground = shadow ? flat(oval(4, -2, 66 + (who.wide ?? 0), 12), FLOOR_SHADOW, 0.22) : '';
    return ground + (outer ? bold(figure, outer) : figure);
  });

/** Portrayal of a cat that is shown small: its lines stay bold. */
export const SMALL: Portrayal = { line: 1.3, outer: 3.4, shadow: false };
/** A small cat in a larger picture, with its feet at (x, y). */
export const smallCat = (x: number, y: number, scale: number, cat: Cat, turn = 0) =>
  place(
    x,
    y,
    drawCat(() => cat, SMALL),
    { scale, turn },
  );

/** Ears that come through a hat: turned and moved to sit right on it. */
export function earPair(color: string, { turn = 0, x = 0, y = 0, inside = '#ffb3ab' } = {}) {
  const ear =
    solid(
      'M-80,-178C-85,-200 -86,-214 -80,-230C-77,-238 -70,-239 -63,-234C-48,-224 -36,-212 -28,-196Q-52,-186 -80,-178Z',
      color,
      { shine: [4, 4] },
    ) + flat('M-73,-186C-76,-200 -75,-210 -71,-218C-60,-212 -50,-204 -44,-196Z', inside);
  const left = `<g transform="translate(${-x},${y}) rotate(${-turn},-50,-180)">${ear}</g>`;
  return left + place(0, 0, left, { scaleX: -1, scaleY: 1 });
}
