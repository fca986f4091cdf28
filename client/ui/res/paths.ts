// Resource paths and colours of items, heroes and other things, by id or quality.

import { EVENT_ID } from '../../../common/enums/adventure.ts';
import { getSystemType } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import { heroSWFConfig } from '../widgets/hero-actions.ts';
import type { AnimationSource } from '../widgets/PoolManager.ts';
import { ResManifest } from './manifest.ts';

type Name = number | string;

export const getItemIcon = (id: Name): string => `res/items/${id}.png`;
/** The head icon of a hero or monster, by resource id. */
export const getHeroAvatar = (resId: Name): string => `res/avatar/${resId}.png`;
/** The full-body picture of a hero or monster, by resource id. */
export const getHeroPath = (resId: Name): string => `res/portrait/${resId}.png`;
/** The full-body picture of a hero or monster by template id; empty for none. */
export function getRolePortrait(id?: number): string {
  const role = id && GameData.RoleProxy.getRoleTemplate(id);
  return role ? getHeroPath(role.res_id) : '';
}
export const getSkillIcon = (id: Name): string => `res/skill/${id}.png`;
export const getPlayerAvatar = (id?: Name): string => `res/playeravatar/${id || 1001}.png`;
/** The avatar of messages that the system sends. */
export const getSystemAvatar = (): string => getPlayerAvatar(2001);
export const getTalismanIcon = (icon: Name): string => `res/magicequip/${icon}.png`;
export const getPetIcon = (icon: Name): string => `res/petimg/${icon}.png`;
export const getMineIcon = (icon: Name): string => `res/grabbingmine/${icon}.png`;
export const getEventIcon = (icon: Name): string => `res/adventure/${icon}.png`;
export const getSkillEffect = (id: Name): string => `res/atlas/res/skilleffect/${id}.atlas`;
export const getSkillTxtEffect = (name: Name): string => `res/battletxt/${name}.png`;
export const getUIEffectSkeleton = (name: string): string => `res/uieffect/skeleton/${name}.sk`;
export const getBattleFieldBG = (mapId: Name): string => `res/scenebg/${mapId}.jpg`;
export const getDungeonCheckPointBG = (icon: Name): string => `res/checkpointbg/${icon}.png`;
export const getAchievementBadge = (index: number): string => `res/acheivementbadge/jiangbei${index}.png`;

// The lists below are indexed by quality. Items and equipment have qualities 1 to 5: green, blue, purple, orange, red.
// Heroes, talismans and pets have 1 to 3, starting at blue. Monsters have none.

const hues = ['lv', 'lv', 'lan', 'zi', 'cheng', 'hong'];
const equipColors = ['#9FDE53', '#9FDE53', '#1DC5FF', '#D13AF8', '#DB6A0F', '#FE2503'];
const paperColors = ['#4c9620', '#4c9620', '#1a7fd0', '#9437da', '#d96d0a', '#dc2f28'];
const heroColors = ['#1DC6FF', '#1DC6FF', '#D33BFF', '#FE7306'];
const heroNameColors = ['#1BBFFF', '#1BBFFF', '#CB54d3', '#FF8702'];
const donateColors = ['#1BE476', '#1BE476', '#19B1E3', '#CA1BE6'];
const donateStrokes = ['#0C826D', '#0C826D', '#0C6C88', '#6D0C83'];
const ranks = ['R', 'R', 'SR', 'SSR'];

/** The entry for a quality, or the first entry if the quality is missing or out of range. */
const by = (quality: number | undefined, entries: readonly string[]) => entries[quality ?? 0] ?? entries[0]!;

export const getEquipQualityColor = (quality?: number): string => by(quality, equipColors);
/** The item quality's colour, dark enough for text on paper. */
export const getQualityColorOnPaper = (quality?: number): string => by(quality, paperColors);
export const getHeroQualityColor = (quality?: number): string => by(quality, heroColors);
/** The colour of a hero's name on a card. */
export const getHeroNameQualityColor = (quality?: number): string => by(quality, heroNameColors);
export const getDonateColor = (kind?: number): string => by(kind, donateColors);
export const getDonateStrokeColor = (kind?: number): string => by(kind, donateStrokes);

export const getCommonItemQualityBg = (quality?: number, isTranslucent = false): string =>
  `res/common/bg/${by(quality, hues)}${isTranslucent ? 1 : ''}.png`;
export const getCommonHeroQualityBg = (quality?: number): string => getCommonItemQualityBg(quality && quality + 1);
export const getTranslucentQualityBg = (quality = 1): string => getCommonItemQualityBg((quality || 1) + 1, true);
export const getHeroDetailQualityItemBg = (quality?: number): string =>
  `res/common/bg/${by(quality, ['lankuan', 'lankuan', 'zikuan', 'chengkuan'])}.png`;
const getItemQualityLight = (quality?: number): string => `res/qualitylight/${by(quality, hues)}guang.png`;
export const getHeroQualityLight = (quality?: number): string => getItemQualityLight((quality || 1) + 1);
export const getHeroQualityText = (quality?: number): string => by(quality, ranks);
export const getHeroQuality = (quality?: number): string => `res/common/icon/${by(quality, ranks)}.png`;
/** The ring round a small face, by which the three ranks of one cat are told apart. */
export const getHeroRing = (quality?: number): string => `res/common/bg/touxiandi-${by(quality, ranks)}.png`;
export const getHeroBgByQuality = (quality: number): string => `res/herolist/tujian-${4 - quality}.png`;
export const getEquipViewBG = (quality: number): string => `res/equip/zhuanbeixingxi-${6 - quality}.png`;
export const getEquipViewEff = (quality: number): string => `res/equip/zhuanbeixingxi-${11 - quality}.png`;
export const getEquipStarColor = (quality?: number): string => `res/common/icon/${by(quality, hues)}xing.png`;
/** The name of the bitmap font for item names of a quality. */
export const getItemNameFont = (quality?: number): string => `wubian${by(quality, hues)}`;

// Pictures that are chosen by an index

const careers = ['zhanshi', 'zhanshi', 'gongjian', 'fash'];
const places = ['diyi', 'dier', 'disan'];
const rankingIcons = [
  getItemIcon(2),
  ...['miaoshe', 'zhanlibipin', 'zhanlibipin', 'mengjing', 'xingxing', 'miaoxingfuben'].map(
    name => `res/common/icon/${name}.png`,
  ),
];
/** The picture number of a planet level. The ten pictures repeat. */
const planet = (level: number) => level % 10 || 10;

/** The icon of a career: 1 is warrior, 2 archer, 3 mage. */
export const getOccupationPath = (career?: number): string => `res/common/icon/${by(career, careers)}.png`;
/** The medal of ranking place 0, 1 or 2. */
export const getRankingMark = (place: number): string => `res/rankingicon/${places[place]}.png`;
export const getRankingBg = (place: number): string => `res/ranking/${places[place]}.png`;
/** The icon of a `RankingType`. */
export const getRankingIcon = (type: number): string => rankingIcons[type]!;
/** The icon of a statistic: 0 is health, 1 attack, 2 defence. */
export const getAttributeIcon = (id: number): string => `res/common/icon/${['xue', 'gongji', 'fanyu'][id]}.png`;
export const getPlanetMini = (level: number): string => `res/planetmap/xinqiuxxiao_${planet(level)}.png`;
export const getPlanetAni = (level: number): string => `res/planet/Planet${`${planet(level)}`.padStart(2, '0')}.sk`;

/** The animation of a hero or monster, by template id or resource id. */
export function getHeroAnim(id: number): AnimationSource {
  const { hero, monster } = GameData.tables ?? {};
  const resID = (hero?.information.get(id) ?? monster?.information.get(id))?.res_id ?? id;
  if (!(resID in heroSWFConfig)) return `res/skeleton/${resID}.sk`;
  return { url: `res/heroswf/${resID}/${resID}.swf`, atlas: `res/atlas/res/heroswf/${resID}.atlas`, resID };
}

const eventSounds: Readonly<Record<number, string>> = {
  [EVENT_ID.BEAUTY_SHOWER]: ResManifest.adventureBathSound,
  [EVENT_ID.DRUM_STICK]: ResManifest.adventureChickenSound,
  [EVENT_ID.BATTLE]: ResManifest.adventureBattleSound,
  [EVENT_ID.PK]: ResManifest.adventureBattleSound,
  [EVENT_ID.ATTACK_FRIEND]: ResManifest.adventureFriendSound,
  [EVENT_ID.GUESS_RICH]: ResManifest.adventureFriendSound,
};
export const getAdventureEventSound = (event: number): string | undefined => eventSounds[event];

/** One of the twelve miaow sounds, at random. */
export const getCatMiaow = (): string => `res/sound/mp3/cat${Math.floor(Math.random() * 12) + 1}.mp3`;

/** The spoken countdown for the last ten seconds. `left` is in ms. */
export function getTimeCountDownSound(left: number): string {
  const seconds = Math.min(10, Math.trunc(left / 1000));
  return `res/sound/mp3/${seconds > 0 ? `Timecount__${seconds}` : 'Timeup'}.mp3`;
}

export interface Look {
  readonly name: string;
  /** The colour in which the name is written. */
  readonly color: string;
  readonly icon: string;
  readonly frame: string;
  /** The path of the glow that is shown behind the icon. */
  readonly glow: string;
}

const itemLook = (name: string, icon: number, quality: number): Look => ({
  name,
  color: getEquipQualityColor(quality),
  icon: getItemIcon(icon),
  frame: getCommonItemQualityBg(quality),
  glow: getItemQualityLight(quality),
});
const heroLook = (name: string, icon: string, quality?: number): Look => ({
  name,
  color: getHeroQualityColor(quality),
  icon,
  frame: getCommonHeroQualityBg(quality),
  glow: getHeroQualityLight(quality),
});

/** The name, colour and pictures of any item, hero or monster; undefined if no table has the id. */
export function lookOf(id: number): Look | undefined {
  const { equipment_basics, magic_equip, pet_equip, hero, monster, items } = GameData.tables;
  switch (getSystemType(id)) {
    case 'EQUIPMENT': {
      const equip = equipment_basics.templates.get(id);
      return equip && itemLook(equip.name, equip.icon, equip.quality);
    }
    case 'TALISMAN':
    case 'PET': {
      const treasure = magic_equip.templates.get(id) ?? pet_equip.templates.get(id);
      return treasure && heroLook(treasure.name, getItemIcon(treasure.icon), treasure.quality);
    }
    case 'HERO': {
      const cat = hero.information.get(id);
      return cat && heroLook(cat.name, getHeroAvatar(cat.res_id), cat.quality);
    }
    case 'MONSTER': {
      const foe = monster.information.get(id);
      return foe && heroLook(foe.name, getHeroAvatar(foe.res_id));
    }
    default: {
      const item = items.items.get(id);
      return item && itemLook(item.name, id, item.star);
    }
  }
}
