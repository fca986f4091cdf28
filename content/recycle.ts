// What recycling costs and returns.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type {
  equipResolveTable,
  heroResolveTable,
  heroSoulResolveTable,
  treasureRebornTable,
  treasureResolveTable,
} from '../common/tables/recycle.ts';

const { GOLD, MONEY, EQUIP_PIECE, HERO_SOUL, MAGIC_EQUIP_ESSENCE, PET_ESSENCE } = SystemID;

const QUALITIES = [1, 2, 3];
const pay = (id: number, amount: number) => [{ id, amount }];

export const heroResolve: DraftOf<typeof heroResolveTable> = {
  help: `1.喵喵重生后变为1级；
2.返还所有消耗的金币、猫粮和道具；
3.只有未上阵的喵喵才能选择重生；
4.喵喵重生不会影响穿戴身上的装备。`,
  cost: [1, 2, 3, 4, 5].map(star => [star, 10]),
};

export const equipResolve: DraftOf<typeof equipResolveTable> = {
  help: `1.所有装备可分解，按照装备等级和品阶返还材料；
2.返还所有强化过程中消耗的金币；
3.返还所有装备升阶消耗的道具。`,
  cost: [1, 2, 3, 4, 5].flatMap(quality =>
    Array.from({ length: quality }, (_, star) => ({ quality, star, gold: 1000 })),
  ),
  makeUp: pay(EQUIP_PIECE, 5),
};

const ESSENCE = [200, 800, 2000];
const resolve = (help: string, essence: number): DraftOf<typeof treasureResolveTable> => ({
  help,
  cost: QUALITIES.map(quality => [quality, pay(GOLD, 20000)]),
  extraReward: QUALITIES.map(quality => [quality, pay(essence, ESSENCE[quality - 1]!)]),
});

const reborn = (help: string): DraftOf<typeof treasureRebornTable> => ({
  help,
  cost: QUALITIES.map(quality => [quality, pay(MONEY, 30)]),
});

export const magicEquipResolve = resolve(
  `1:宝物分解后消失，同时折算并返还对应的宝物精华；
2：返还宝物培养过程中消耗的培养丹；
3：返还宝物修炼过程中消耗的修炼石。`,
  MAGIC_EQUIP_ESSENCE,
);

export const petResolve = resolve(
  `1:宠物分解后消失，同时折算并返还对应的宠物精华；
2：返还宠物培养过程中消耗的喂养丹；
3：返还宠物修炼过程中消耗的进化石。`,
  PET_ESSENCE,
);

export const magicEquipReborn = reborn(`1:宝物重生后消失，同时折算并返还对应的同类型宝物碎片；
2:返还宝物培养过程中消耗的培养丹；
3:返还宝物修炼过程中消耗的修炼石。`);
export const petReborn = reborn(`1:宠物重生后消失，同时折算并返还对应的同类型宠物碎片；
2:返还宠物培养过程中消耗的喂养丹；
3:返还宠物修炼过程中消耗的进化石。`);

export const heroSoulResolve: DraftOf<typeof heroSoulResolveTable> = {
  help: '喵魂回收后消失，返还相当于英雄商店80%售价的喵魂玉。',
  resolve: [4, 12, 40].map((jade, index) => ({
    quality: index + 2,
    cost: pay(GOLD, 5000),
    extraReward: pay(HERO_SOUL, jade),
  })),
};
