// The entries of the become-stronger guide.
import { FunctionId } from '../common/enums/functions.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { strongerTable } from '../common/tables/hero.ts';

export const stronger: DraftOf<typeof strongerTable> = {
  kinds: [
    {
      id: 1,
      description: '英雄组合',
      advice: [
        { id: FunctionId.Adventure, name: '冒险解救喵喵', idDescription: '五关必出SR，十关必出SSR！' },
        { id: FunctionId.Draw, name: '乐园获得喵喵', idDescription: '积累钻石进行十连抽是获得SSR的好策略。' },
      ],
    },
    {
      id: 2,
      description: '装备战力',
      advice: [
        { id: FunctionId.EquipResolve, name: '装备锻造', idDescription: '通过强化装备和进阶装备提升装备战力！' },
        { id: FunctionId.EquipDungeon, name: '前往副本', idDescription: '收集装备进阶材料。' },
      ],
    },
    {
      id: 3,
      description: '英雄战力',
      advice: [
        { id: FunctionId.HeroLevel, name: '英雄升级', idDescription: '提升喵喵等级。' },
        { id: FunctionId.HeroStar, name: '英雄升星', idDescription: '收集魂魄提升喵喵的星级。' },
      ],
    },
    { id: 4, description: '了解一下' },
  ],
};
