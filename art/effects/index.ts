// Frame animations, and the puppets that are no heroes.
import { atlas } from '../kit/atlas.ts';
import type { Products } from '../kit/product.ts';
import { movie, skeleton } from '../kit/puppet.ts';
import { adventurePuppets } from './adventure.ts';
import { battle } from './battle.ts';
import { missiles } from './missiles.ts';
import { movieClips } from './movie-clips.ts';
import { failure, giftBalloon, luckyCat, victory } from './puppets.ts';
import { effects } from './screens.ts';
import { battleWords } from './words.ts';
import { cannonShip } from './world-boss.ts';

const puppets = { ...adventurePuppets, dapao: cannonShip, reqiqiu: giftBalloon, 1023: luckyCat, victory, failure };
/** Soft light goes with a little loss, and what flashes past need not be as sharp as what stays. */
const SOFT = { quality: 82, scale: 1.25 };

export const products: Products = () => [
  ...Object.entries(effects).map(([name, pictures]) => atlas(name, pictures, SOFT)),
  ...Object.entries(battle).map(([id, pictures]) => atlas(`skilleffect/${id}`, pictures, SOFT)),
  ...Object.entries(missiles).map(([id, pictures]) => atlas(`skilleffect/${id}_missile`, pictures, SOFT)),
  ...Object.entries(puppets).map(([name, figure]) => skeleton(`res/uieffect/skeleton/${name}`, figure)),
  ...movieClips.map(([path, sheet, figure, frames]) => movie(`res/uieffect/${path}.swf`, sheet, figure, [frames])),
  atlas('battletxt', battleWords()),
];
