// Adds up life, attack and defence.
import type { Statistics } from './player.ts';

/** In the order in which the tables and `getAttributeIcon` number them. */
export const STATISTICS = ['hp', 'atk', 'def'] as const;
export const NOTHING: Statistics = { hp: 0, atk: 0, def: 0 };

export function sumStatistics(parts: Iterable<Statistics | undefined>): Statistics {
  let hp = 0;
  let atk = 0;
  let def = 0;
  for (const part of parts) {
    if (!part) continue;
    hp += part.hp;
    atk += part.atk;
    def += part.def;
  }
  return { hp, atk, def };
}
