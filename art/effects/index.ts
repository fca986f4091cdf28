// The animations other than those of the heroes: frame by frame, as skeletons, and as movie clips.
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
/** Frame animations are soft and pass quickly, so they are stored smaller and less sharp than other pictures. */
const FRAME_ATLAS = { quality: 82, scale: 1.25 };

export const products: Products = () => [
  ...Object.entries(effects).map(([name, pictures]) => atlas(name, pictures, FRAME_ATLAS)),
  ...Object.entries(battle).map(([id, pictures]) => atlas(`skilleffect/${id}`, pictures, FRAME_ATLAS)),
  ...Object.entries(missiles).map(([id, pictures]) => atlas(`skilleffect/${id}_missile`, pictures, FRAME_ATLAS)),
  ...Object.entries(puppets).map(([name, figure]) => skeleton(`res/uieffect/skeleton/${name}`, figure)),
  ...movieClips.map(([path, sheet, figure, frames]) => movie(`res/uieffect/${path}.swf`, sheet, figure, [frames])),
  atlas('battletxt', battleWords()),
];
