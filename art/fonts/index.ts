// The game's fonts: its own face in two parts, and the bitmap fonts for numbers.
import { hash, type Product, sourceKey } from '../kit/product.ts';
import { bitmapFont } from './bitmap.ts';
import { gameCharacters } from './characters.ts';
import { joinFace } from './face.ts';
import { bitmapFonts } from './numbers.ts';

export function products(): Product[] {
  const source = sourceKey(`${import.meta.dirname}/face.ts`);
  const characters = gameCharacters();
  return [
    // This part has the characters that the game itself writes, and is loaded before sign-in. The full one, for what
    // players write, is loaded later.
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
