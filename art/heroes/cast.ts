// The drawings and idle animations of the thirty heroes.
import type { Cat } from '../parts/cat.ts';
import * as archers from './archers.ts';
import * as mages from './mages.ts';
import type { IdleAnimation } from './moves.ts';
import * as warriors from './warriors.ts';

/** In the order of the hero ids, which begin at 901001. */
export const CAST: readonly (readonly [cat: () => Cat, idle1: IdleAnimation, idle2: IdleAnimation])[] = [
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
  [warriors.dumpling, 'tumble', 'hop'],
  [archers.ninja, 'sneak', 'twirl'],
  [mages.monk, 'doze', 'twirl'],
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
