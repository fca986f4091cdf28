// The portraits, avatars and animated figures of the heroes and monsters, by resource id.
import { monsters as monsterCast } from '../../content/monster-cast.ts';
import { atlas } from '../kit/atlas.ts';
import { bold, solid, star, withLine } from '../kit/draw.ts';
import { standing } from '../kit/picture.ts';
import type { Products } from '../kit/product.ts';
import { movie, skeleton } from '../kit/puppet.ts';
import { avatarOf, portrait, portraitOf, puppetOf } from '../parts/figure.ts';
import { MONSTERS } from '../parts/monsters.ts';
import { CAST } from './cast.ts';
import { heroClips, movieClips } from './moves.ts';

const heroes = CAST.map(([cat, ...idles], i) => ({ id: 901001 + i, cat, idles }));
/** This hero's animation is a single movie clip: it stands, runs, and then plays both idle animations in a row. */
const MOVIE_CLIP_HERO = 901028;
const MOVIE_CLIP_FRAMES = [30, 15, 130];

const monsters = monsterCast.map(({ key, id }) => ({
  id,
  drawing: withLine(1.35, () => bold(MONSTERS[key](), 3.4)),
}));

export const products: Products = () => [
  atlas(
    'portrait',
    Object.fromEntries([
      ...heroes.map(({ id, cat }) => [id, portraitOf(cat)]),
      ...monsters.map(({ id, drawing }) => [id, portrait(drawing, { mirrored: false })]),
    ]),
    { quality: 86, mipmaps: true, distinct: true, onDemand: true },
  ),
  atlas(
    'avatar',
    Object.fromEntries([
      ...heroes.map(({ id, cat }) => [id, avatarOf(cat)]),
      ...monsters.map(({ id, drawing }) => [id, standing(drawing, 100)]),
    ]),
    { quality: 88, mipmaps: true, distinct: true, onDemand: true },
  ),
  atlas(
    'playeravatar',
    {
      1001: avatarOf(() => ({ eyes: 'big', mouth: 'smile' })),
      2001: avatarOf(() => ({
        fur: '#9fd4f7',
        eyes: 'big',
        mouth: 'shout',
        hat: solid(star(0, -206, 34, 17), '#ffd23f'),
      })),
    },
    { mipmaps: true },
  ),
  ...heroes
    .filter(({ id }) => id !== MOVIE_CLIP_HERO)
    .map(({ id, cat, idles }) => skeleton(`res/skeleton/${id}`, puppetOf(cat, heroClips(...idles)))),
  ...heroes
    .filter(({ id }) => id === MOVIE_CLIP_HERO)
    .map(({ id, cat }) =>
      movie(
        `res/heroswf/${id}/${id}.swf`,
        `res/atlas/res/heroswf/${id}.atlas`,
        puppetOf(cat, movieClips),
        MOVIE_CLIP_FRAMES,
      ),
    ),
];
