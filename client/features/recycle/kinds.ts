// How each kind of recycle looks and reads. What it accepts, costs and returns is in common/rules/recycle.ts.
import { RecycleType } from '../../../common/enums/recycle.ts';
import { SystemID } from '../../../common/ids.ts';
import type { TreasureKind } from '../../../common/rules/equipment-best.ts';
import { hasGrown, type Recyclable } from '../../../common/rules/recycle.ts';
import { GameData } from '../../app/GameData.ts';
import { player } from '../../model/player.ts';

/** The texts and stars on a thing's cell. */
export interface Marks {
  /** At the upper left: a level or a count. */
  readonly corner: string;
  /** At the lower right. */
  readonly step?: string;
  /** Of five; without it the cell has no star row. */
  readonly stars?: number;
}

export interface RecycleKind {
  readonly tab: string;
  readonly hint: string;
  /** The toast for a tap on the action button while nothing is chosen. */
  readonly emptyToast?: string;
  /** Disables the button while nothing is chosen. A tap can then only find a choice empty that has just vanished. */
  readonly needsChoice?: true;
  marks(thing: Recyclable, isInSlot: boolean): Marks;
  /** The confirmation's warning, if the player is about to resolve something that has been raised. */
  warning?(thing: Recyclable): string | false;
  /** The shop that takes what a resolve returns. */
  readonly shop?: {
    readonly screen: 'HeroShopView' | 'EquipShopView' | 'TalismanShopView' | 'PetShopView';
    readonly skin: string;
    readonly currency: number;
  };
}

const TREASURE_STEPS_PER_STAR = 5;
export const treasureStars = (step: number): number => Math.floor(step / TREASURE_STEPS_PER_STAR);

const treasureMarks =
  (kind: TreasureKind): RecycleKind['marks'] =>
  ({ id }, isInSlot) => {
    const { lv, step } = player[kind].get(id)!;
    if (isInSlot && kind === 'talismans') return { corner: `+${lv}`, stars: treasureStars(step) };
    return { corner: lv ? `+${lv}` : '', step: step ? `${step}阶` : '' };
  };

export const KINDS: Readonly<Record<RecycleType, RecycleKind>> = {
  [RecycleType.HeroPieceResolve]: {
    tab: '喵魂分解',
    hint: '分解闲置喵魂可返还喵魂玉',
    emptyToast: '请先选择需要分解的喵魂',
    marks: ({ amount }, isInSlot) => ({ corner: `${isInSlot ? 'x' : 'X'}${amount}` }),
    shop: { screen: 'HeroShopView', skin: 'res/recycle/yingxiongshangdian.png', currency: SystemID.HERO_SOUL },
  },
  [RecycleType.HeroReborn]: {
    tab: '喵喵重生',
    hint: '重生返还初始英雄以及消耗的所有资源',
    emptyToast: '请先选择要重生的喵喵',
    marks({ id }) {
      const { lv, star } = player.heroes.get(id)!;
      return { corner: `LV.${lv}`, stars: star };
    },
  },
  [RecycleType.EquipResolve]: {
    tab: '装备分解',
    hint: '分解闲置装备可返还所有养成材料和猫星陨石',
    needsChoice: true,
    marks: ({ id, tplId }) => ({
      corner: `+${player.equips.get(id)!.lv}`,
      stars: GameData.tables.equipment_basics.templates.named(tplId)?.star,
    }),
    warning: thing => thing.returns().some(({ id }) => id !== SystemID.EQUIP_PIECE) && '此次回收中含有培养过的装备',
    shop: { screen: 'EquipShopView', skin: 'res/recycle/zhuangbeishangdian.png', currency: SystemID.EQUIP_PIECE },
  },
  [RecycleType.MagicEquipResolve]: {
    tab: '宝物分解',
    hint: '分解闲置法宝可返还所有养成材料和宝物精华',
    emptyToast: '请先选择需要分解的法宝',
    marks: treasureMarks('talismans'),
    warning: ({ id }) => hasGrown(player.talismans.get(id)!) && '此次回收中含有培养过的宝物',
    shop: {
      screen: 'TalismanShopView',
      skin: 'res/recycle/baowushangdian.png',
      currency: SystemID.MAGIC_EQUIP_ESSENCE,
    },
  },
  [RecycleType.MagicEquipReborn]: {
    tab: '宝物重生',
    hint: '重生返还宝物碎片以及消耗的所有资源',
    emptyToast: '请先选择需要重生的法宝',
    needsChoice: true,
    marks: treasureMarks('talismans'),
  },
  [RecycleType.PetResolve]: {
    tab: '宠物分解',
    hint: '分解闲置宠物可返还所有养成材料和宠物精华',
    emptyToast: '请先选择需要分解的宠物',
    marks: treasureMarks('pets'),
    warning: ({ id }) => hasGrown(player.pets.get(id)!) && '此次回收中含有培养过的宠物',
    shop: { screen: 'PetShopView', skin: 'res/recycle/1_04.png', currency: SystemID.PET_ESSENCE },
  },
  [RecycleType.PetReborn]: {
    tab: '宠物重生',
    hint: '重生返还宠物碎片以及消耗的所有资源',
    emptyToast: '请先选择需要重生的宠物',
    needsChoice: true,
    marks: treasureMarks('pets'),
  },
};
