// The daily tasks.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { missionTable } from '../common/tables/welfare.ts';
import { ADVENTURE_CARD } from './item-ids.ts';
import { type Amount, list } from './reward-lists.ts';

const { MONEY, EXP, SOUL } = SystemID;

// ---------- every day

const missions: [id: number, type: number, name: string, desc: string, number: number, reward: Amount][] = [
  [1010, 110, '副本大扫除', '完成喵星副本50次', 50, [ADVENTURE_CARD, 5]],
  [1020, 111, '我要神装', '完成装备副本8次', 8, [ADVENTURE_CARD, 2]],
  [1040, 105, '分享狂魔', '任意分享游戏1次', 1, [MONEY, 5]],
  [1050, 101, '冒险达人', '冒险35次', 35, [SOUL, 1]],
  [1060, 115, '魂魄副本', '完成魂魄副本5次', 5, [ADVENTURE_CARD, 2]],
  [1170, 118, '美梦成真', '完成梦境寻宝10次', 10, [ADVENTURE_CARD, 2]],
  [1180, 119, '星球探险家', '完成星球探险20次', 20, [ADVENTURE_CARD, 2]],
  [1190, 117, '准备开炮', '进行炮轰星球1次', 1, [ADVENTURE_CARD, 1]],
  [1220, 122, '家里有矿', '进行矿产争夺1次', 1, [ADVENTURE_CARD, 1]],
  [1070, 112, '气球大作战', '家园气球协助10次', 10, [ADVENTURE_CARD, 2]],
  [1080, 113, '基情满满', '赠送好友体力40次', 40, [ADVENTURE_CARD, 2]],
  [1090, 109, '我以一打十', '在竞技场竞技5次', 5, [ADVENTURE_CARD, 2]],
  [1100, 102, '先赚1个亿', '收取打工收益5次', 5, [ADVENTURE_CARD, 2]],
  [1200, 120, '众志成城', '完成1次家族捐献', 1, [ADVENTURE_CARD, 1]],
  [1210, 121, '齐心协力', '完成家族副本5次', 5, [ADVENTURE_CARD, 2]],
  [1110, 114, '富甲天下', '招财进宝4次', 4, [ADVENTURE_CARD, 2]],
  [1120, 106, '成长小秘密', '提升英雄等级1次', 1, [ADVENTURE_CARD, 1]],
  [1130, 108, '世界那么大', '在聊天界面聊天1次', 1, [ADVENTURE_CARD, 1]],
  [1140, 103, '买!买!买!', '商城消耗钻石1次', 1, [ADVENTURE_CARD, 3]],
  [1160, 116, '再战30年', '购买一次体力', 1, [ADVENTURE_CARD, 2]],
  [1150, 107, '财大气粗', '任意充值1次', 1, [ADVENTURE_CARD, 5]],
];

export const mission: DraftOf<typeof missionTable> = {
  openLV: 3,
  tasks: missions.map(([id, type, name, desc, number, reward]) => ({
    id,
    type,
    name,
    desc,
    number,
    contribution: 120,
    personalContribution: 120,
    rewards: list(reward, [EXP, 50]),
  })),
};
