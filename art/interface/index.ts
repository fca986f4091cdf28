// Everything flat that screens are built from.
import { atlas } from '../kit/atlas.ts';
import type { Products } from '../kit/product.ts';
import { backgrounds, buttons, symbols, words } from './common.ts';
import { screens } from './screens.ts';

export const products: Products = () => [
  atlas('common/bg', backgrounds),
  atlas('common/btn', buttons),
  atlas('common/icon', symbols),
  atlas('common/txt', words),
  ...Object.entries(screens).map(([name, pictures]) => atlas(name, pictures)),
];
