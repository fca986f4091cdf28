// Backgrounds, and the layers of the home town.
import { atlas } from '../kit/atlas.ts';
import { centred, file, type Picture } from '../kit/picture.ts';
import type { Products } from '../kit/product.ts';
import { caveLight, homeGround, homeHouses } from './home.ts';
import { covering, den, dojo, heavens, park } from './rooms.ts';
import { signIn, title } from './signin.ts';
import { endless, HOURS, ring, valley } from './valley.ts';

const scenes = (): Readonly<Record<string, Picture>> => ({
  'neicheng.jpg': homeGround,
  'loading2.jpg': signIn(),
  'splashscreen.png': signIn(),
  'logo_03.png': centred(760, 280, title(0, 56, 168)),
  'miaoshe.jpg': covering(den()),
  'maochangjing2.jpg': covering(dojo()),
  'img_04.jpg': covering(heavens()),
  'lumaluleyuan.jpg': covering(park()),
  'maoxian.jpg': endless(960),
  'zhandoudi.jpg': covering(valley(HOURS.day)),
  'jingjichang.jpg': covering(ring()),
});

export const products: Products = () => [
  ...Object.entries(scenes()).map(([name, picture]) => file(`res/scenebg/${name}`, picture, 82)),
  atlas('home', homeHouses),
  atlas('uieffect/cave', caveLight),
];
