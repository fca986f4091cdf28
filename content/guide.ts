// The tutorial: the opening story, the first dialogue, and the steps that point at controls.
import { GuideStart, GuideType } from '../common/enums/guide.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { guideTable, sourceTextTable } from '../common/tables/guide.ts';

export const sourceText: DraftOf<typeof sourceTextTable> = {
  story: [
    [1, '很久很久以前，喵星上只有一件大事：睡觉……'],
    [40, '太阳每天准时来，晒完一只肚皮，再晒下一只……'],
    [106, '直到有一天，天上裂开一条缝，飘下来一个大泡泡……'],
    [145, '泡泡里坐着泡澡大魔王，他宣布：每只猫，每天洗澡三次……'],
    [201, '喵喵们连夜搬家，还是一只接一只地被抓走了……'],
    [258, '监牢里没有小鱼干，只有沐浴露……'],
    [352, '最后，整个喵星只剩下一个纸箱，在风里发抖……'],
    [406, '纸箱里有一只猫，他擦亮锅盖，把纸箱穿在了身上……'],
    [483, '夜里，七盏灯亮了起来，每亮一盏，就有一道牢门松动……'],
    [530, '万事俱备，只差一位队长……'],
    [652, '就是正在看着这里的你……'],
    [741, '走吧，我们去把大家接回家……'],
  ],
};

const { Normal: TAPS, Dialog: DIALOGUE, Name: NAME, BlackScreen: STORY } = GuideType;
const { Home: HOME, Away: AWAY } = GuideStart;

interface Lesson {
  id: number;
  type?: number;
  lv?: number;
  checkpoint?: number;
  /** The step after which the progress is kept. */
  save: number;
  start?: number[];
  /** One line a step; an empty one shows the paw alone. */
  lines: string[];
}

const lessons: Lesson[] = [
  { id: 200, type: STORY, save: 2, lines: ['', ''] },
  {
    id: 201,
    type: DIALOGUE,
    save: 3,
    lines: [
      '喂，醒醒！你就是新来的队长吗？',
      '我是纸箱骑士，穿纸箱的那个。别笑，防水等级是零，勇气等级是满。',
      '大家都等着喊你呢，你叫什么名字？',
    ],
  },
  { id: 203, type: NAME, save: 1, lines: [''] },
  {
    id: 202,
    type: DIALOGUE,
    save: 5,
    lines: [
      '好名字！比我的纸箱还响亮。',
      '泡澡大魔王把伙伴们都抓走了，就关在城外的监牢里。',
      '打败守卫，点亮七星灯，就能救一位伙伴回家。',
      '不过在那之前，先去副本里练练爪子吧。',
      '跟着发光的爪印走，它从不迷路。嗯，很少迷路。',
    ],
  },
  {
    id: 115,
    save: 4,
    lines: ['出发！从这里进入副本。', '先去喵乃伊沙漠，记得带水。', '就挑第一个，看着最好欺负。', '冲呀！'],
  },
  {
    id: 116,
    save: 4,
    start: [HOME, HOME, AWAY, 0],
    lines: ['打得不错，再来一场！', '还是这片沙漠。', '下一个在这儿。', ''],
  },
  {
    id: 117,
    save: 4,
    start: [HOME, HOME, AWAY, 0, 0],
    lines: ['最后热身一场！', '', '这个看起来有点凶，你更凶。', '', '回家歇歇脚吧。'],
  },
  {
    id: 113,
    save: 3,
    lines: ['英雄们想长大了，来看看。', '从等级开始。', '点击[升级]按钮，提升喵星人等级', '', ''],
  },
  {
    id: 108,
    save: 4,
    start: [HOME, AWAY, 0, 0, 0, 0, 0, 0],
    lines: [
      '光有纸箱还不够，去挑件装备。',
      '一键穿戴，省得挑花眼。',
      '四件齐了，就能一起强化。',
      '一起敲，更响更亮！',
      '再敲一下！',
      '再敲最后一下！',
      '手酸了，收工。',
      '走，去试试新行头。',
    ],
  },
  { id: 101, save: 2, lines: ['城外有动静，去冒险看看！', '点这里往前走，会遇见什么全看运气。'] },
  { id: 102, save: 2, start: [HOME, AWAY], lines: ['接着冒险！', '再走一步，说不定掉金币。'] },
  { id: 105, save: 2, start: [HOME, AWAY], lines: ['接着冒险！', '前面黑乎乎的，好像有人把守……'] },
  {
    id: 107,
    save: 3,
    start: [HOME, AWAY, 0],
    lines: ['守卫来了，别怂！', '打败他，七星灯就亮了。', '灯亮了！快把伙伴救出来！'],
  },
  {
    id: 112,
    save: 4,
    lines: [
      '新伙伴到家了，去打个招呼。',
      '就是这位，毛还没干。',
      '先喂饱再说。',
      '点击[升级]按钮，提升喵星人等级',
      '',
      '',
    ],
  },
  {
    id: 130,
    save: 5,
    start: [HOME, HOME, AWAY, 0, 0, 0, 0, 0, 0, 0],
    lines: [
      '新伙伴还光着脚呢。',
      '选中他。',
      '一键穿戴！',
      '顺便强化一下。',
      '敲！',
      '再敲！',
      '敲完收工！',
      '',
      '两位都很帅。',
      '回家吧。',
    ],
  },
  {
    id: 100,
    save: 2,
    lines: [
      '甜点屋飘出香味了，去看看收益。',
      '喵喵越多，收益越高呢。每次收益有时间上限的哦，别忘了领取收益重置时间。',
      '记得常来，蛋糕不等猫。',
    ],
  },
  { id: 109, save: 1, lines: ['任务完成了，点这里领奖励！'] },
  {
    id: 132,
    save: 3,
    lines: ['一只猫冒险有点冷清，交些朋友吧。', '进入推荐好友界面吧', '点击一键添加按钮可以添加所有人呦', ''],
  },
  {
    id: 137,
    checkpoint: 4,
    save: 3,
    start: [HOME, HOME, AWAY],
    lines: ['星星攒够了，有宝箱可以开！', '在这个星球里。', '打开它，小心别被盖子夹到。'],
  },
  {
    id: 127,
    checkpoint: 10,
    save: 5,
    start: [HOME, AWAY, 0, 0, 0],
    lines: [
      '第一章通关！现在有更难的等着你。',
      '切到精英副本。',
      '老地方，新脾气。',
      '先挑第一个。',
      '材料都在他们兜里，上！',
    ],
  },
  {
    id: 128,
    checkpoint: 10,
    save: 5,
    start: [HOME, HOME, HOME, AWAY, 0],
    lines: ['趁热打铁！', '', '', '第二个也不难。', ''],
  },
  {
    id: 129,
    checkpoint: 10,
    save: 5,
    start: [HOME, HOME, HOME, AWAY, 0, 0, 0],
    lines: ['还差一个！', '', '', '就是他。', '', '材料到手。', '回家锻造去。'],
  },
  { id: 133, checkpoint: 10, save: 1, lines: ['又有奖励可以领啦！'] },
  {
    id: 110,
    lv: 9,
    save: 3,
    start: [AWAY, HOME, 0, 0],
    lines: ['喵喵乐园开门了，先回家。', '进来玩，门票我请。', '森林乐园今天免费，碰碰运气！', '抱着新朋友回家吧。'],
  },
  { id: 121, lv: 11, save: 3, lines: ['装备可以升阶了。', '先选这把武器。', '材料够了，升！'] },
  { id: 122, lv: 15, save: 2, lines: ['在竞技场获得的排名越高，奖励越丰厚哦~', '点击玩家可以对他进行挑战呦。'] },
  { id: 135, lv: 16, save: 3, lines: ['装备副本开放了！', '铁匠的地下室在这边。', '装备副本挑战，每日有次数限制呦'] },
  {
    id: 136,
    lv: 17,
    save: 3,
    start: [HOME, AWAY, 0],
    lines: ['魂魄副本开放了，升星就靠它。', '第二个门，别走错。', '魂魄副本挑战，每日有次数限制呦'],
  },
];

export const guide: DraftOf<typeof guideTable> = {
  modules: lessons.map(({ id, type = TAPS, save, start, lines }) => ({
    ID: id,
    moduleType: type,
    subModules: lines.map((description, index) => ({
      id: index + 1,
      start: start?.[index] ?? 0,
      storage: index + 1 === save ? 1 : 0,
      description,
    })),
  })),
  sequence: lessons.map(({ id, lv, checkpoint }) => ({
    ID: id,
    lv: lv ?? (checkpoint ? 0 : 1),
    checkpoint: checkpoint ?? 0,
  })),
};
