// The screens that unlock at a player level: each one's name for the toast, and the table value with that level.

import { DungeonType } from '../../../common/enums/battle.ts';
import type { Tables } from '../../../common/tables.ts';
import type { ScreenName } from '../../ui/UIManager.ts';

type Unlock = readonly [systemName: string, openLv: (tables: Tables) => number | undefined];

const dungeon = (name: string, type: DungeonType): Unlock => [
  name,
  ({ chapter }) => chapter.dungeons.named(type)?.openLv,
];
const family: Unlock = ['家族', ({ family }) => family.openLv];
const talisman: Unlock = ['宝物', ({ magic_equip }) => magic_equip.openLv];
const pet: Unlock = ['宠物', ({ pet_equip }) => pet_equip.openLv];

export const unlocks: { readonly [N in ScreenName]?: Unlock } = {
  FriendView: ['好友', ({ friend }) => friend.openLv],
  RaceView: ['竞技场', ({ arena }) => arena.openLv],
  DrawView: ['喵喵乐园', ({ recruit }) => recruit.openLv],
  FortuneView: ['招财猫', ({ fortune }) => fortune.openLv],
  PlanetMapView: dungeon('副本', DungeonType.NORMAL),
  EquipDungeonView: dungeon('装备副本', DungeonType.EQUIP),
  SoulDungeonView: dungeon('魂魄副本', DungeonType.SOUL),
  DreamLandView: dungeon('梦境寻宝', DungeonType.DRAEM),
  PlanetAdventureView: dungeon('星球探险', DungeonType.PLANET),
  FamilyListView: family,
  FamilyView: family,
  FamilyShopView: family,
  WorldBossView: ['炮轰星球', ({ world_boss }) => world_boss.openLv],
  TalismanView: talisman,
  TalismanReplaceView: talisman,
  TalismanShopView: talisman,
  RecycleMagicEquipView: talisman,
  PetShopView: pet,
  RecyclePetView: pet,
  PetView: pet,
  PetListView: pet,
  AssistantView: ['助阵', ({ hero_fetter }) => hero_fetter.openLv],
  ResonateView: ['共鸣', ({ hero_fetter }) => hero_fetter.resonateOpenLv],
  FamilyDungeonView: ['魔王宝藏', ({ family_chapter }) => family_chapter.openLv],
  GrabbingMineView: ['魔王矿场', ({ mine_grabbing }) => mine_grabbing.openLV],
};
