import { atlas } from '../kit/atlas.ts';
import { oval, solid, star } from '../kit/draw.ts';
import { centred } from '../kit/picture.ts';
import type { Products } from '../kit/product.ts';

export const products: Products = () => [
  atlas('test', {
    a: centred(64, 64, solid(star(0, 0, 28), '#ffcc33')),
    b: centred(40, 64, solid(oval(0, 0, 18), '#ff3333')),
  }),
];
