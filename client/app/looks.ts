// The picture and the colour of a thing, by its id and quality.
import { getSystemType } from '../../common/ids.ts';
import { GameData } from './GameData.ts';

const equipColors = ['#9FDE53', '#9FDE53', '#1DC5FF', '#D13AF8', '#DB6A0F', '#FE2503'];
const heroColors = ['#1DC6FF', '#1DC6FF', '#D33BFF', '#FE7306'];

/** For the qualities 1 to 5 of items and equipment. */
export const getEquipQualityColor = (quality = 1): string => equipColors[quality] ?? equipColors[1]!;
/** For the qualities 1 to 3 of heroes, talismans and pets. */
export const getHeroQualityColor = (quality = 1): string => heroColors[quality] ?? heroColors[1]!;

export const getItemIcon = (id: number): string => `res/items/${id}.png`;
export const getHeroAvatar = (resId: number): string => `res/avatar/${resId}.png`;

export interface Look {
  readonly name: string;
  readonly color: string;
  readonly icon: string;
}

/** Of anything that has an id; nothing when no table knows it. */
export function lookOf(id: number): Look | undefined {
  const { equipment_basics, magic_equip, pet_equip, hero, monster, items } = GameData.tables;
  const icon = getItemIcon(id);
  switch (getSystemType(id)) {
    case 'EQUIPMENT': {
      const equip = equipment_basics.templates.get(id);
      return equip && { name: equip.name, color: getEquipQualityColor(equip.quality), icon };
    }
    case 'TALISMAN':
    case 'PET': {
      const treasure = magic_equip.templates.get(id) ?? pet_equip.templates.get(id);
      return treasure && { name: treasure.name, color: getHeroQualityColor(treasure.quality), icon };
    }
    case 'HERO': {
      const cat = hero.information.get(id);
      return cat && { name: cat.name, color: getHeroQualityColor(cat.quality), icon: getHeroAvatar(cat.res_id) };
    }
    case 'MONSTER': {
      const foe = monster.information.get(id);
      return foe && { name: foe.name, color: getHeroQualityColor(), icon: getHeroAvatar(foe.res_id) };
    }
    default: {
      const item = items.items.get(id);
      return item && { name: item.name, color: getEquipQualityColor(item.star), icon };
    }
  }
}
