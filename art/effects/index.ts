// Frame animations, and the puppets that are no heroes.
import { atlas } from '../kit/atlas.ts';
import type { Products } from '../kit/product.ts';
import { skeleton } from '../kit/puppet.ts';
import { failure, giftBalloon, luckyCat, victory } from './puppets.ts';
import { effects } from './screens.ts';

const puppets = { reqiqiu: giftBalloon, 1023: luckyCat, victory, failure };

export const products: Products = () => [
  ...Object.entries(effects).map(([name, pictures]) => atlas(name, pictures, { quality: 82, scale: 1.25 })),
  ...Object.entries(puppets).map(([name, figure]) => skeleton(`res/uieffect/skeleton/${name}`, figure)),
];
