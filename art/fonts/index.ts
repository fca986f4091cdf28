import type { Product } from '../kit/product.ts';
import { hash, sourceKey } from '../kit/product.ts';
import { bitmapFont } from './bitmap.ts';
import { gameCharacters } from './characters.ts';
import { joinFace } from './face.ts';
import { bitmapFonts } from './numbers.ts';

export function products(): Product[] {
  const source = sourceKey(`${import.meta.dirname}/face.ts`);
  const characters = gameCharacters();
  return [
    // What the game itself writes is there at sign-in; the rest, for what players write, follows when there is time.
    {
      paths: ['res/font/fzcy.ttf'],
      key: hash(source, [...characters].join()),
      weight: 300,
      render: async () => [await joinFace(characters)],
    },
    { paths: ['res/font/fzcy-full.ttf'], key: source, weight: 1000, render: async () => [await joinFace()] },
    ...Object.entries(bitmapFonts()).map(([name, font]) => bitmapFont(name, font)),
  ];
}
