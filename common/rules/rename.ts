// Nicknames: how long they may be, and what a new one costs.
import type { RenameInfo } from '../tables/rename.ts';
import type { Tables } from '../tables.ts';

/** The allowed width of a name, where a Latin letter counts as 1 and a Chinese character as 2. */
export const NAME_WIDTH = { least: 6, most: 12 } as const;

export function textWidth(text: string): number {
  let width = 0;
  for (const character of text) width += character < '\x80' ? 1 : 2;
  return width;
}

/** The longest prefix of a text whose `textWidth` is at most `most`. */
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

/** A random name to suggest. `pick` chooses one entry of a list. */
export function randomName({ random_name }: Tables, pick: (names: readonly string[]) => string): string {
  return cutToWidth(pick(random_name.familyNames) + pick(random_name.lastNames), NAME_WIDTH.most);
}

/** The cost of the next rename, after the player has chosen a name `namings` times (the first name counts). */
export function renameCost(tables: Tables, namings: number): RenameInfo | undefined {
  const rows = [...tables.rename.rename.values()];
  return rows.find(row => namings <= row.reviseMax) ?? rows.at(-1);
}
