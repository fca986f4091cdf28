// The contents of the two books of heroes. They hold the same cards in different orders.
import { GameData } from '../../app/GameData.ts';
import { sortArrayWithKeys } from '../../app/lists.ts';
import type { BookContents } from '../../ui/common/PagedBookView.ts';
import { getHeroPath, getOccupationPath } from '../../ui/res/paths.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** The deployed heroes come first, then the others by two of their grades. A hero that is not owned counts 0 in both. */
export const heroBook = (firstGrade: 'lv' | 'star', secondGrade: 'lv' | 'star'): BookContents => ({
  cards(quality) {
    const { tables, RoleProxy, BattleArrayProxy } = GameData;
    const templates = [...tables.hero.information.values()].filter(template => template.quality === quality);
    sortArrayWithKeys(templates, [
      ({ id }) => -Number(BattleArrayProxy.isInBattleArray(id)),
      ({ id }) => -(RoleProxy.getHero(id)?.[firstGrade] ?? 0),
      ({ id }) => -(RoleProxy.getHero(id)?.[secondGrade] ?? 0),
      'id',
    ]);
    return templates.map(({ id, name, res_id, occupation }) => ({
      id,
      name,
      quality,
      portrait: getHeroPath(res_id),
      emblem: getOccupationPath(occupation),
      isOwned: !!RoleProxy.getHero(id),
    }));
  },
  onTap: heroID => UIManager.startup('HeroPreviewView', { heroID }),
});
