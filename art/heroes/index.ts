// The thirty heroes as the game asks for them: figures, heads and puppets by resource id.
import { atlas } from '../kit/atlas.ts';
import { bold, solid, star, withLine } from '../kit/draw.ts';
import type { Products } from '../kit/product.ts';
import { movie, skeleton } from '../kit/puppet.ts';
import type { Cat } from '../parts/cat.ts';
import { avatarOf, iconOf, portrait, portraitOf, puppetOf } from '../parts/figure.ts';
import { MONSTERS } from '../parts/monsters.ts';
import * as archers from './archers.ts';
import * as mages from './mages.ts';
import { type Act, clips, reel } from './moves.ts';
import * as warriors from './warriors.ts';

/** In the order of the cast: who it is, its habit, and what else it does. */
const CAST: readonly (readonly [cat: () => Cat, habit: Act, other: Act])[] = [
  [warriors.box, 'pose', 'sneeze'],
  [archers.fisher, 'doze', 'sneeze'],
  [mages.umbrella, 'twirl', 'pose'],
  [warriors.boxer, 'stomp', 'twirl'],
  [archers.post, 'stomp', 'hop'],
  [mages.librarian, 'sneak', 'sneeze'],
  [warriors.chef, 'laugh', 'pose'],
  [archers.cowboy, 'pose', 'twirl'],
  [mages.icecream, 'hop', 'shiver'],
  [warriors.pirate, 'laugh', 'pose'],
  [archers.diver, 'shiver', 'hop'],
  [mages.sage, 'doze', 'laugh'],
  [warriors.lion, 'dance', 'hop'],
  [archers.cupid, 'hop', 'twirl'],
  [mages.disco, 'dance', 'pose'],
  [warriors.dumpling, 'twirl', 'hop'],
  [archers.ninja, 'sneak', 'twirl'],
  [mages.monk, 'doze', 'laugh'],
  [warriors.courier, 'stomp', 'pose'],
  [archers.reporter, 'sneak', 'pose'],
  [mages.seer, 'doze', 'shiver'],
  [warriors.panda, 'laugh', 'sneeze'],
  [archers.knitter, 'twirl', 'shiver'],
  [mages.sparky, 'shiver', 'sneeze'],
  [warriors.dinosaur, 'stomp', 'laugh'],
  [archers.badminton, 'hop', 'pose'],
  [mages.conductor, 'dance', 'pose'],
  [warriors.mop, 'stomp', 'sneeze'],
  [archers.firework, 'shiver', 'hop'],
  [mages.herbalist, 'laugh', 'dance'],
];

const heroes = CAST.map(([cat, ...habits], i) => ({ id: 901001 + i, cat, habits }));
/** This one comes as a reel of film: it stands, runs, and is idle in two ways, one after the other. */
const ON_FILM = 901028;
const FILM = [30, 15, 130];

const monsters = MONSTERS.map((draw, i) => {
  const drawing = withLine(1.35, () => bold(draw(), 3.4));
  return { id: 801001 + i, drawing };
});

export const products: Products = () => [
  atlas(
    'portrait',
    Object.fromEntries([
      ...heroes.map(({ id, cat }) => [id, portraitOf(cat)]),
      ...monsters.map(({ id, drawing }) => [id, portrait(drawing, { mirrored: false })]),
    ]),
  ),
  atlas(
    'avatar',
    Object.fromEntries([
      ...heroes.map(({ id, cat }) => [id, avatarOf(cat)]),
      ...monsters.map(({ id, drawing }) => [id, iconOf(drawing)]),
    ]),
  ),
  atlas('playeravatar', {
    1001: avatarOf(() => ({ eyes: 'big', mouth: 'smile' })),
    2001: avatarOf(() => ({
      fur: '#9fd4f7',
      eyes: 'big',
      mouth: 'shout',
      hat: solid(star(0, -206, 34, 17), '#ffd23f'),
    })),
  }),
  ...heroes
    .filter(({ id }) => id !== ON_FILM)
    .map(({ id, cat, habits }) => skeleton(`res/skeleton/${id}`, puppetOf(cat, clips(...habits)))),
  ...heroes
    .filter(({ id }) => id === ON_FILM)
    .map(({ id, cat }) => movie(`res/heroswf/${id}/${id}.swf`, `res/heroswf/${id}`, puppetOf(cat, reel), FILM)),
];
