// The sound files: music as MP3, and short sounds as MP3 and Ogg. A sound is rendered again when the code that it is
// made with changes, so the keys are hashes of source files.
import { hash, type Product, sourceKey } from '../kit/product.ts';
import { effects } from './effects.ts';
import { toMp3 } from './mp3.ts';
import { music } from './music.ts';
import { toOgg } from './ogg.ts';
import { level, soften } from './samples.ts';
import { play } from './score.ts';

const source = (...names: string[]) => sourceKey(...names.map(name => `${import.meta.dirname}/${name}.ts`));

const path = (name: string, format: 'mp3' | 'ogg') => `res/sound/${format}/${name}.${format}`;

export function products(): Product[] {
  const musicCode = source('samples', 'instruments', 'mp3', 'score');
  const effectsCode = hash(musicCode, source('cat', 'effects', 'ogg'));
  return [
    ...Object.entries(music).map(([name, piece]) => ({
      paths: [path(name, 'mp3')] as const,
      key: hash(musicCode, JSON.stringify(piece)),
      weight: 400,
      render: async () => [await toMp3(play(piece), 64, true)],
    })),
    ...Object.entries(effects).map(([name, { loud, draw }]) => ({
      paths: [path(name, 'mp3'), path(name, 'ogg')] as const,
      key: effectsCode,
      weight: 5,
      async render() {
        const sound = soften(level(draw(), loud));
        return [await toMp3(sound, 64), await toOgg(sound)];
      },
    })),
  ];
}
