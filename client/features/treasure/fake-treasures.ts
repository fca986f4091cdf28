import type { TreasureState } from '../../../common/rules/player.ts';
import type { TreasureTable } from '../../../common/tables/treasure.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';

const below = (count: number) => Math.floor(Math.random() * count);

/** In `FAKE_MODE`, adds a random talisman or pet for each hero template, about half of them worn. */
export function addFakeTreasures(owned: Map<number, TreasureState>, { templates }: TreasureTable): void {
  if (!GameTool.FAKE_MODE) return;
  const kinds = [...templates.keys()];
  for (const [i, heroID] of [...GameData.tables.hero.information.keys()].entries()) {
    const hero = below(2) ? heroID : 0;
    owned.set(i + 1, { id: i + 1, tplId: kinds[below(kinds.length)]!, lv: below(5), step: below(10), hero });
  }
}
