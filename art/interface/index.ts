// Everything flat that screens are built from.
import { atlas, type Pictures } from '../kit/atlas.ts';
import { file } from '../kit/picture.ts';
import type { Products } from '../kit/product.ts';
import { work } from './bakery.ts';
import { backgrounds, buttons, symbols, words } from './common.ts';
import { features } from './features.ts';
import { honours } from './honours.ts';
import { cloud, fan, popups } from './popups.ts';
import { screens } from './screens.ts';
import { festivity, social } from './social.ts';

const common = { 'common/bg': backgrounds, 'common/btn': buttons, 'common/icon': symbols, 'common/txt': words };
const parts: readonly Readonly<Record<string, Pictures>>[] = [
  common,
  screens,
  features,
  popups,
  social,
  honours,
  { work },
];
const names = new Set(parts.flatMap(part => Object.keys(part)));

export const products: Products = () => [
  ...Array.from(names, name => atlas(name, Object.assign({}, ...parts.map(part => part[name])))),
  file('res/scenebg/yun.png', cloud),
  file('res/effect/texiao.png', fan),
  file('res/effect/shouchong.png', festivity(), 86),
];
