import type { Product } from '../kit/product.ts';
import { hash, sourceKey } from '../kit/product.ts';
import { effects } from './effects.ts';
import { toMp3 } from './mp3.ts';
import { music } from './music.ts';
import { toOgg } from './ogg.ts';
import { level, soften } from './samples.ts';
import { play } from './score.ts';

const source = (...names: string[]) => sourceKey(...names.map(name => `${import.meta.dirname}/${name}.ts`));

const path = (name: string, format: 'mp3' | 'ogg') => `res/sound/${format}/${name}.${format}`;

export function products(): Product[] {
  const band = source('samples', 'instruments', 'mp3', 'score');
  const bag = hash(band, source('cat', 'effects', 'ogg'));
  return [
    ...Object.entries(music).map(([name, piece]) => ({
      paths: [path(name, 'mp3')] as const,
      key: hash(band, JSON.stringify(piece)),
      weight: 400,
      render: () => [toMp3(play(piece), 64, true)],
    })),
    ...Object.entries(effects).map(([name, { loud, draw }]) => ({
      paths: [path(name, 'mp3'), path(name, 'ogg')] as const,
      key: bag,
      weight: 5,
      async render() {
        const sound = soften(level(draw(), loud));
        return [toMp3(sound, 64), await toOgg(sound)];
      },
    })),
  ];
}
