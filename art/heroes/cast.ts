// The drawings and idle animations of the heroes.
import { type CatName, cast } from '../../content/hero-cast.ts';
import type { Cat } from '../parts/cat.ts';
import * as archers from './archers.ts';
import * as mages from './mages.ts';
import type { IdleAnimation } from './moves.ts';
import * as warriors from './warriors.ts';

type Look = readonly [cat: () => Cat, idle1: IdleAnimation, idle2: IdleAnimation];

const looks: Record<CatName, Look> = {
  box: [warriors.box, 'pose', 'sneeze'],
  fisher: [archers.fisher, 'doze', 'sneeze'],
  umbrella: [mages.umbrella, 'twirl', 'pose'],
  boxer: [warriors.boxer, 'stomp', 'twirl'],
  post: [archers.post, 'stomp', 'hop'],
  librarian: [mages.librarian, 'sneak', 'sneeze'],
  chef: [warriors.chef, 'laugh', 'pose'],
  cowboy: [archers.cowboy, 'pose', 'twirl'],
  icecream: [mages.icecream, 'hop', 'shiver'],
  pirate: [warriors.pirate, 'laugh', 'pose'],
  diver: [archers.diver, 'shiver', 'hop'],
  sage: [mages.sage, 'doze', 'laugh'],
  lion: [warriors.lion, 'dance', 'hop'],
  cupid: [archers.cupid, 'hop', 'twirl'],
  disco: [mages.disco, 'dance', 'pose'],
  dumpling: [warriors.dumpling, 'tumble', 'hop'],
  ninja: [archers.ninja, 'sneak', 'twirl'],
  monk: [mages.monk, 'doze', 'twirl'],
  courier: [warriors.courier, 'stomp', 'pose'],
  reporter: [archers.reporter, 'sneak', 'pose'],
  seer: [mages.seer, 'doze', 'shiver'],
  panda: [warriors.panda, 'laugh', 'sneeze'],
  knitter: [archers.knitter, 'twirl', 'shiver'],
  sparky: [mages.sparky, 'shiver', 'sneeze'],
  dinosaur: [warriors.dinosaur, 'stomp', 'laugh'],
  badminton: [archers.badminton, 'hop', 'pose'],
  conductor: [mages.conductor, 'dance', 'pose'],
  mop: [warriors.mop, 'stomp', 'sneeze'],
  firework: [archers.firework, 'shiver', 'hop'],
  herbalist: [mages.herbalist, 'laugh', 'dance'],
};

/** In the order of the hero ids, which begin at 901001. */
export const CAST: readonly Look[] = cast.map(({ cat }) => looks[cat]);
