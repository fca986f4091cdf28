// The tutorial: the opening story, the first dialogue, and the steps that point at controls.
import { GuideId, GuideStart, GuideType, type guideSteps } from '../common/enums/guide.ts';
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

const { Home: HOME, Away: AWAY } = GuideStart;

type LessonName = keyof typeof guideSteps;
type OpeningName = Exclude<keyof typeof GuideId, LessonName>;

/** What comes first, and frames no controls. The progress is saved at the end of each. */
const openings: Record<OpeningName, { type: GuideType; lines: readonly string[] }> = {
  Story: { type: GuideType.BlackScreen, lines: ['', ''] },
  Greeting: {
    type: GuideType.Dialog,
    lines: [
      '喂，醒醒！你就是新来的队长吗？',
      '我是纸箱骑士，穿纸箱的那个。别笑，防水等级是零，勇气等级是满。',
      '大家都等着喊你呢，你叫什么名字？',
    ],
  },
  Naming: { type: GuideType.Name, lines: [''] },
  Briefing: {
    type: GuideType.Dialog,
    lines: [
      '好名字！比我的纸箱还响亮。',
      '泡澡大魔王把伙伴们都抓走了，就关在城外的监牢里。',
      '打败守卫，点亮七星灯，就能救一位伙伴回家。',
      '不过在那之前，先去副本里练练爪子吧。',
      '跟着发光的爪印走，它从不迷路。嗯，很少迷路。',
    ],
  },
};

interface Lesson<Names extends readonly string[]> {
  /** The player's level at which the lesson is due, by default 1. */
  lv?: number;
  /** In place of a level: the checkpoint after which the lesson is due. */
  checkpoint?: number;
  /** The progress is saved after the first step of this name. */
  saveAfter: Names[number];
  /** The steps as in `guideSteps`, with their texts (an empty one shows the paw alone) and where each may begin. */
  steps: { readonly [Place in keyof Names]: readonly [name: Names[Place], text: string, start?: GuideStart] };
}

/** The lessons that frame controls, in the order in which they come. */
const lessons: { [Name in LessonName]: Lesson<(typeof guideSteps)[Name]> } = {
  FirstFight: {
    saveAfter: 'checkpoint.fight',
    steps: [
      ['home.map', '出发！从这里进入副本。'],
      ['map.firstPlanet', '先去喵乃伊沙漠，记得带水。'],
      ['chapter.normal1', '就挑第一个，看着最好欺负。'],
      ['checkpoint.fight', '冲呀！'],
    ],
  },
  SecondFight: {
    saveAfter: 'checkpoint.fight',
    steps: [
      ['home.map', '打得不错，再来一场！', HOME],
      ['map.firstPlanet', '还是这片沙漠。', HOME],
      ['chapter.normal2', '下一个在这儿。', AWAY],
      ['checkpoint.fight', ''],
    ],
  },
  ThirdFight: {
    saveAfter: 'checkpoint.fight',
    steps: [
      ['home.map', '最后热身一场！', HOME],
      ['map.firstPlanet', '', HOME],
      ['chapter.normal3', '这个看起来有点凶，你更凶。', AWAY],
      ['checkpoint.fight', ''],
      ['chapter.goHome', '回家歇歇脚吧。'],
    ],
  },
  HeroLevels: {
    saveAfter: 'heroLevels.raise',
    steps: [
      ['menu.heroes', '英雄们想长大了，来看看。'],
      ['hero.levels', '从等级开始。'],
      ['heroLevels.raise', '点击[升级]按钮，提升喵星人等级'],
      ['heroLevels.raise', ''],
      ['heroLevels.close', ''],
    ],
  },
  Gear: {
    saveAfter: 'strengthen.raise',
    steps: [
      ['menu.heroes', '光有纸箱还不够，去挑件装备。', HOME],
      ['hero.wearBest', '一键穿戴，省得挑花眼。', AWAY],
      ['hero.strengthen', '四件齐了，就能一起强化。'],
      ['strengthen.raise', '一起敲，更响更亮！'],
      ['strengthen.raise', '再敲一下！'],
      ['strengthen.raise', '再敲最后一下！'],
      ['strengthen.close', '手酸了，收工。'],
      ['hero.close', '走，去试试新行头。'],
    ],
  },
  FirstAdventure: {
    saveAfter: 'adventure.walk',
    steps: [
      ['home.adventure', '城外有动静，去冒险看看！'],
      ['adventure.walk', '往前走吧，遇见什么全看运气。'],
    ],
  },
  SecondAdventure: {
    saveAfter: 'adventure.walk',
    steps: [
      ['home.adventure', '接着冒险！', HOME],
      ['adventure.walk', '再走一步，说不定掉金币。', AWAY],
    ],
  },
  ThirdAdventure: {
    saveAfter: 'adventure.walk',
    steps: [
      ['home.adventure', '接着冒险！', HOME],
      ['adventure.walk', '前面黑乎乎的，好像有人把守……', AWAY],
    ],
  },
  Rescue: {
    saveAfter: 'rescue.free',
    steps: [
      ['home.adventure', '守卫来了，别怂！', HOME],
      ['adventure.guard', '打败他，七星灯就亮了。', AWAY],
      ['rescue.free', '灯亮了！快把伙伴救出来！'],
    ],
  },
  NewHeroLevels: {
    saveAfter: 'heroLevels.raise',
    steps: [
      ['menu.heroes', '新伙伴到家了，去打个招呼。'],
      ['heroStrip.newHero', '就是这位，毛还没干。'],
      ['hero.levels', '先喂饱再说。'],
      ['heroLevels.raise', '点击[升级]按钮，提升喵星人等级'],
      ['heroLevels.raise', ''],
      ['heroLevels.close', ''],
    ],
  },
  NewHeroGear: {
    saveAfter: 'strengthen.raise',
    steps: [
      ['menu.heroes', '新伙伴还光着脚呢。', HOME],
      ['heroStrip.newHero', '选中他。', HOME],
      ['hero.wearBest', '一键穿戴！', AWAY],
      ['hero.strengthen', '顺便强化一下。'],
      ['strengthen.raise', '敲！'],
      ['strengthen.raise', '再敲！'],
      ['strengthen.raise', '敲完收工！'],
      ['strengthen.close', ''],
      ['hero.close', '两位都很帅。'],
      ['menu.back', '回家吧。'],
    ],
  },
  Work: {
    saveAfter: 'work.collect',
    steps: [
      ['home.work', '甜点屋飘出香味了，去看看收益。'],
      ['work.collect', '喵喵越多，收益越高呢。每次收益有时间上限的哦，别忘了领取收益重置时间。'],
      ['work.close', '记得常来，蛋糕不等猫。'],
    ],
  },
  QuestReward: { saveAfter: 'main.quest', steps: [['main.quest', '任务完成了，点这里领奖励！']] },
  Friends: {
    saveAfter: 'friends.add',
    steps: [
      ['menu.friends', '一只猫冒险有点冷清，交些朋友吧。'],
      ['friends.recommended', '进入推荐好友界面吧'],
      ['friends.add', '点击一键添加按钮可以添加所有人呦'],
      ['friends.close', ''],
    ],
  },
  StarBox: {
    checkpoint: 4,
    saveAfter: 'chapter.starBox',
    steps: [
      ['home.map', '星星攒够了，有宝箱可以开！', HOME],
      ['map.firstPlanet', '在这个星球里。', HOME],
      ['chapter.starBox', '打开它，小心别被盖子夹到。', AWAY],
    ],
  },
  FirstEliteFight: {
    checkpoint: 10,
    saveAfter: 'checkpoint.fight',
    steps: [
      ['home.map', '第一章通关！现在有更难的等着你。', HOME],
      ['map.elite', '切到精英副本。', AWAY],
      ['map.firstPlanet', '老地方，新脾气。'],
      ['chapter.elite1', '先挑第一个。'],
      ['checkpoint.fight', '材料都在他们兜里，上！'],
    ],
  },
  SecondEliteFight: {
    checkpoint: 10,
    saveAfter: 'checkpoint.fight',
    steps: [
      ['home.map', '趁热打铁！', HOME],
      ['map.elite', '', HOME],
      ['map.firstPlanet', '', HOME],
      ['chapter.elite2', '第二个也不难。', AWAY],
      ['checkpoint.fight', ''],
    ],
  },
  ThirdEliteFight: {
    checkpoint: 10,
    saveAfter: 'checkpoint.fight',
    steps: [
      ['home.map', '还差一个！', HOME],
      ['map.elite', '', HOME],
      ['map.firstPlanet', '', HOME],
      ['chapter.elite3', '就是他。', AWAY],
      ['checkpoint.fight', ''],
      ['chapter.close', '材料到手。'],
      ['menu.back', '回家锻造去。'],
    ],
  },
  EliteQuestReward: { checkpoint: 10, saveAfter: 'main.quest', steps: [['main.quest', '又有奖励可以领啦！']] },
  Recruiting: {
    lv: 9,
    saveAfter: 'recruiting.forest',
    steps: [
      ['menu.back', '喵喵乐园开门了，先回家。', AWAY],
      ['home.recruiting', '进来玩，门票我请。', HOME],
      ['recruiting.forest', '森林乐园今天免费，碰碰运气！'],
      ['recruiting.leave', '抱着新朋友回家吧。'],
    ],
  },
  GearStep: {
    lv: 11,
    saveAfter: 'equip.stepUp',
    steps: [
      ['menu.heroes', '装备可以升阶了。'],
      ['hero.weapon', '先选这把武器。'],
      ['equip.stepUp', '材料够了，升！'],
    ],
  },
  Arena: {
    lv: 15,
    saveAfter: 'arena.opponent',
    steps: [
      ['home.arena', '在竞技场获得的排名越高，奖励越丰厚哦~'],
      ['arena.opponent', '点击玩家可以对他进行挑战呦。'],
    ],
  },
  EquipDungeon: {
    lv: 16,
    saveAfter: 'equipDungeon.first',
    steps: [
      ['home.dailyDungeons', '装备副本开放了！'],
      ['dailyDungeons.equip', '铁匠的火山在这边。'],
      ['equipDungeon.first', '装备副本挑战，每日有次数限制呦'],
    ],
  },
  SoulDungeon: {
    lv: 17,
    saveAfter: 'soulDungeon.first',
    steps: [
      ['home.dailyDungeons', '魂魄副本开放了，升星就靠它。', HOME],
      ['dailyDungeons.soul', '第二个门，别走错。', AWAY],
      ['soulDungeon.first', '魂魄副本挑战，每日有次数限制呦'],
    ],
  },
};

const openingList = Object.entries(openings).map(([name, opening]) => ({
  ID: GuideId[name as OpeningName],
  ...opening,
}));
const lessonList = Object.entries<Lesson<readonly string[]>>(lessons).map(([name, lesson]) => ({
  ID: GuideId[name as LessonName],
  ...lesson,
}));

const stepOf = (index: number, description: string, isSaved: boolean, start: GuideStart = GuideStart.Anywhere) => ({
  id: index + 1,
  start,
  storage: Number(isSaved),
  description,
});

export const guide: DraftOf<typeof guideTable> = {
  modules: [
    ...openingList.map(({ ID, type, lines }) => ({
      ID,
      moduleType: type,
      subModules: lines.map((text, index) => stepOf(index, text, index === lines.length - 1)),
    })),
    ...lessonList.map(({ ID, steps, saveAfter }) => ({
      ID,
      moduleType: GuideType.Normal,
      subModules: steps.map(([, text, start], index) =>
        stepOf(index, text, index === steps.findIndex(([name]) => name === saveAfter), start),
      ),
    })),
  ],
  sequence: [
    ...openingList.map(({ ID }) => ({ ID, lv: 1, checkpoint: 0 })),
    ...lessonList.map(({ ID, checkpoint = 0, lv = checkpoint ? 0 : 1 }) => ({ ID, lv, checkpoint })),
  ],
};
