// What the game shows of a cat: `portraitOf` is the whole figure, `avatarOf` the head, `puppetOf` the animated figure.
import { bold, FLOOR_SHADOW, flat, oval, place, silhouette, withLine } from '../kit/draw.ts';
import { extent, MARGIN, type Picture, standing } from '../kit/picture.ts';
import type { Clip, Puppet, PuppetPart } from '../kit/puppet.ts';
import { type Cat, drawCat, isUsual, JOINTS, type Joint, pieces, SMALL } from './cat.ts';

/**
 * `feet` is the height of the feet as a share of the picture, `usual` the height of a cat with the usual room above it.
 */
const PORTRAIT = { height: 220, feet: 0.95, usual: 253 };

/**
 * A full figure that looks left, with a cream rim that lifts it off any ground. Fights draw all portraits equally high,
 * so the usual room above a cat belongs to every picture; only a taller hat makes its wearer smaller.
 */
export function portrait(drawing: string, { mirrored = true } = {}): Picture {
  const rimmed = silhouette(drawing, 5, '#fffbe8') + drawing;
  const figure = extent(rimmed);
  const { height, feet, usual } = PORTRAIT;
  const scale = Math.min(
    (height * feet) / usual,
    (height * feet - MARGIN) / -figure.y,
    (height - 2 * MARGIN) / figure.height,
  );
  const width = Math.ceil(Math.max(-figure.x, figure.x + figure.width) * scale + MARGIN) * 2;
  // Soles are round and have lines too: some need a little more room beneath than there is.
  const sole = (figure.y + figure.height) * scale + MARGIN;
  return {
    width,
    height,
    originX: width / 2,
    originY: Math.min(height * feet, height - sole),
    drawing: place(0, 0, rimmed, { scaleX: mirrored ? -scale : scale, scaleY: scale }),
  };
}
export const portraitOf = (cat: () => Cat) => portrait(drawCat(cat, SMALL));

/** The head alone, filling a square: it lies on frames of any kind. */
export const avatarOf = (cat: () => Cat) =>
  standing(
    withLine(1.45, () => place(0, 0, bold(headOf(cat()), 3), { scaleX: -1, scaleY: 1 })),
    100,
  );
export const headOf = (cat: Cat) =>
  pieces(cat)
    .filter(piece => piece.joint === 'head' && isUsual(piece))
    .map(({ drawing }) => drawing)
    .join('');

/** The scale of animated figures. A cat itself is drawn 204 px high. */
const FIGURE_SCALE = 1.2;

export function puppetOf(cat: () => Cat, clips: readonly Clip[], size = FIGURE_SCALE): Puppet {
  const parts = withLine(1.12, () => {
    const drawn = pieces(cat());
    const joints = Object.keys(JOINTS) as Joint[];
    // The heavy outer line lies beneath everything, so that no part draws it across another.
    const rims = joints.map((joint): PuppetPart => {
      const own = drawn.filter(piece => piece.joint === joint && isUsual(piece));
      return { name: `${joint}-rim`, joint, drawing: silhouette(own.map(piece => piece.drawing).join(''), 3) };
    });
    const skins = drawn.map((piece): PuppetPart => {
      const { name, joint, drawing } = piece;
      // Where a piece has the name of its joint, the animations mean the joint, so the piece gets another name.
      return { name: name in JOINTS ? `${name}-skin` : name, joint, drawing, ...(!isUsual(piece) && { alpha: 0 }) };
    });
    const ground: PuppetPart = {
      name: 'shadow',
      joint: 'ground',
      drawing: flat(oval(4, -2, 66, 12), FLOOR_SHADOW, 0.22),
    };
    return [ground, ...rims.filter(({ drawing }) => drawing), ...skins];
  });
  const hang = (name: Joint, parent: string) => ({ name, parent, x: JOINTS[name][0], y: JOINTS[name][1] });
  return {
    joints: [
      { name: 'ground', x: 0, y: 0, scaleX: -size, scaleY: size },
      { name: 'root', x: 0, y: 0, scaleX: -size, scaleY: size },
      hang('legL', 'root'),
      hang('legR', 'root'),
      hang('body', 'root'),
      hang('tail', 'body'),
      hang('armL', 'body'),
      hang('armR', 'body'),
      hang('head', 'body'),
    ],
    parts,
    clips,
    canvas: { width: 560, height: 420, x: 280, y: 380 },
  };
}
