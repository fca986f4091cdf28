// Nicknames: how long they may be, and what a new one costs.
import type { RenameInfo } from '../tables/rename.ts';
import type { Tables } from '../tables.ts';

/** In units of one Latin letter; a Chinese character takes two. */
export const NAME_WIDTH = { least: 6, most: 12 } as const;

export function textWidth(text: string): number {
  let width = 0;
  for (const character of text) width += character < '\x80' ? 1 : 2;
  return width;
}

/** The longest beginning that fits. */
export function cutToWidth(text: string, most: number): string {
  let kept = '';
  let width = 0;
  for (const character of text) {
    width += textWidth(character);
    if (width > most) break;
    kept += character;
  }
  return kept;
}

export function fitsName(text: string): boolean {
  const width = textWidth(text);
  return NAME_WIDTH.least <= width && width <= NAME_WIDTH.most;
}

/** A proposal: `pick` chooses one of a list by chance. */
export function randomName({ random_name }: Tables, pick: (names: readonly string[]) => string): string {
  return cutToWidth(pick(random_name.familyNames) + pick(random_name.lastNames), NAME_WIDTH.most);
}

/** What the next name costs after so many namings; the first one counts as well. */
export function renameCost(tables: Tables, namings: number): RenameInfo | undefined {
  const rows = [...tables.rename.rename.values()];
  return rows.find(row => namings <= row.reviseMax) ?? rows.at(-1);
}
