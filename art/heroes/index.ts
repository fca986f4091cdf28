// The thirty heroes as the game asks for them: figures, heads and puppets by resource id.
import { atlas } from '../kit/atlas.ts';
import type { Products } from '../kit/product.ts';
import type { Cat } from '../parts/cat.ts';
import { avatarOf, portraitOf, puppetOf } from '../parts/figure.ts';
import * as archers from './archers.ts';
import * as mages from './mages.ts';
import { type Act, clips } from './moves.ts';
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

export const products: Products = () => [
  atlas('portrait', Object.fromEntries(heroes.map(({ id, cat }) => [id, portraitOf(cat)]))),
  atlas('avatar', Object.fromEntries(heroes.map(({ id, cat }) => [id, avatarOf(cat)]))),
  ...heroes.map(({ id, cat, habits }) => puppetOf(`res/skeleton/${id}`, cat, clips(...habits))),
];
