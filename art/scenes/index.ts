// Backgrounds, and the layers of the home town.
import { atlas } from '../kit/atlas.ts';
import { file } from '../kit/picture.ts';
import type { Products } from '../kit/product.ts';
import { caveLight, homeGround, homeHouses } from './home.ts';
import { signIn } from './signin.ts';

export const products: Products = () => [
  file('res/scenebg/neicheng.jpg', homeGround, { quality: 84 }),
  file('res/scenebg/loading2.jpg', signIn(), { quality: 84 }),
  atlas('home', homeHouses),
  atlas('uieffect/cave', caveLight),
];
