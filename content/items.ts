// The items in the bag, with their descriptions.
import type { FunctionName } from '../common/enums/functions.ts';
import type { DraftOf } from '../common/tables/form.ts';
import { GetType, type itemsTable } from '../common/tables/items.ts';
import { namesOf, type Sources, sources } from './functions.ts';
import { heroID, soulID, VIP_GIFT_HEROES } from './hero.ts';
import { CAREER_NAMES, cast, RANK_NAMES } from './hero-cast.ts';
import { pets, type Treasure, talismans } from './treasure-cast.ts';

type Item = NonNullable<DraftOf<typeof itemsTable>['items']>[number];
type Reward = NonNullable<Item['reward']>[number];

/** By source, a description's second line. The chapter map shows it at a planet that the player has not reached. */
const MAP_TIPS: Partial<Record<FunctionName, string>> = {
  NormalDungeon: '普通副本的守卫兜里有。',
  EliteDungeon: '精英副本的守卫兜里有。',
};

const item = (id: number, name: string, star: number, description: string, from: Sources = {}): Item => ({
  id,
  name,
  star,
  description: [
    description,
    ...namesOf(from)
      .flatMap(place => MAP_TIPS[place] ?? [])
      .slice(0, 1),
  ].join('\n'),
  sources: sources(from),
});

const PACK_SOURCES: Readonly<Record<number, Sources>> = {
  601011: { NormalDungeon: 5 },
  601012: { NormalDungeon: 5 },
  601013: { NormalDungeon: 5 },
  601014: { NormalDungeon: 5 },
  601018: { NormalDungeon: 5 },
  601019: { NormalDungeon: 5 },
  601031: { Adventure: 5 },
  601032: { NormalDungeon: 5 },
};

/** A pack gives all that it holds. */
const pack = (
  id: number,
  name: string,
  star: number,
  description: string,
  ...reward: [id: number, amount: number][]
): Item => ({
  ...item(id, name, star, description, PACK_SOURCES[id]),
  type: 1,
  getType: GetType.All,
  reward: reward.map(([id, amount]) => ({ id, amount })),
});

/** A box gives one of the things that it may hold. */
const box = (id: number, name: string, star: number, description: string, reward: Reward[]): Item => ({
  ...item(id, name, star, description),
  type: 1,
  getType: GetType.Draw,
  reward,
});

const any = (ids: readonly number[], amount = 1, weight = 100): Reward[] => ids.map(id => ({ id, amount, weight }));

const attributes: Item[] = [
  item(1, '等级', 5, '玩家等级。长不高没关系，等级会长。'),
  item(2, '金币', 2, '亮闪闪的，滚起来比毛线球还好玩。', { Work: 5, Fortune: 4, Adventure: 3 }),
  item(3, '钻石', 4, '喵星硬通货，据说咬一口会崩牙。', { Recharge: 5, DailyTask: 3, Achievement: 3 }),
  item(4, '体力', 3, '每半小时恢复10点，打个盹的工夫。', {
    FriendGift: 4,
    GetPower: 4,
    Adventure: 3,
  }),
  item(5, '经验', 2, '摔过的跤都算数，攒满就升级。', { DailyTask: 5, NormalDungeon: 4, EliteDungeon: 4 }),
  item(6, '家族贡献', 3, '给家族出过力的证明，能在家族商店换东西。', { Family: 5, FamilyDungeon: 4 }),
];

const currencies: Item[] = [
  item(600011, '护盾', 3, '纸箱加固版，挡得住一次炮轰。', { Shop: 5 }),
  item(600015, '喵星陨石', 3, '从天上掉下来的，差点砸到猫。装备商店收。', {
    EquipResolve: 5,
    EquipDungeon: 4,
    Shop: 3,
  }),
  item(600016, '喵魂玉', 4, '对着光看，里面有只猫在伸懒腰。英雄商店收。', {
    HeroPieceResolve: 5,
    FamilyDungeon: 4,
    Draw: 3,
  }),
  item(600030, '猫粮', 2, '英雄升级的主食，掉地上三秒内还能吃。', { Work: 5, NormalDungeon: 4, Shop: 3 }),
  pack(600031, '一车猫粮', 5, '整整一车，卸货的猫已经吃饱了。', [600030, 100000]),
  item(600040, '魂魄', 4, '英雄升星的秘方，闻起来像晒过的被子。', { SoulDungeon: 5, DailyTask: 4, Achievement: 3 }),
  item(600050, '喇叭', 2, '对全世界喵一声，一次一个。', { Shop: 5, Adventure: 3 }),
  pack(600051, '一盒喇叭', 3, '十个装，邻居求你别买。', [600050, 10]),
  item(600060, '月卡', 5, '1.购买后立即获得250钻石；\n2.30天内每天可领取100钻石；\n3.多张月卡的时间会累加。', {
    BuyMonthCard: 5,
  }),
  pack(600090, '一颗钻石糖', 2, '剥开糖纸，里面是60颗钻石。', [3, 60]),
  pack(600091, '一把钻石', 2, '一爪子抓了120颗，指缝里还漏了几颗。', [3, 120]),
  pack(600092, '一碗钻石', 3, '300颗，碗是猫食盆，洗过了。', [3, 300]),
  pack(600093, '一袋钻石', 3, '640颗，袋子上写着猫砂，别看错。', [3, 640]),
  pack(600094, '一箱钻石', 4, '1280颗，箱子比钻石更受欢迎。', [3, 1280]),
  pack(600095, '一船钻石', 5, '3600颗，吃水很深，船长很慌。', [3, 3600]),
  pack(600096, '一座钻石山', 5, '7120颗，山顶有只猫说是它先来的。', [3, 7120]),
];

const tickets: Item[] = [
  item(601001, '小丑乐园抵用券', 3, '可以代替小丑卡用一次，小丑会多笑一声。', { Adventure: 4 }),
  item(601002, '小丑卡', 3, '小丑乐园的门票，撕票的也是小丑。', { Shop: 5 }),
  item(601003, '森林乐园抵用券', 4, '可以代替乐园卡用一次，背面画着一棵猫抓树。', { Family: 4 }),
  item(601004, '乐园卡', 4, '森林乐园和梦幻海洋都认它，九张进海洋。', { Shop: 5, SignIn: 4, ChapterStarBox: 3 }),
  item(601010, '冒险卡', 3, '出门冒险一次，记得回来吃饭。', { DailyTask: 5, Shop: 4, Adventure: 3 }),
];

const packs: Item[] = [
  pack(601011, '一把猫粮', 1, '刚好一爪子，装着1000份猫粮。', [600030, 1000]),
  pack(601012, '一碗猫粮', 2, '冒尖的一碗，5000份。', [600030, 5000]),
  pack(601013, '一袋猫粮', 3, '20000份，已经被闻过了。', [600030, 20000]),
  pack(601014, '一箱猫粮', 4, '50000份，箱子请留给猫。', [600030, 50000]),
  pack(601015, '一屋猫粮', 5, '200000份，开门小心被埋。', [600030, 200000]),
  pack(601016, '零钱包', 1, '沙发缝里攒的5000金币。', [2, 5000]),
  pack(601017, '存钱罐', 2, '长得像猪的猫，肚子里有20000金币。', [2, 20000]),
  pack(601018, '私房钱', 3, '藏在袜子里的50000金币，袜子不用还。', [2, 50000]),
  pack(601019, '小金库', 4, '密码是喵喵喵，里面有100000金币。', [2, 100000]),
  pack(601020, '大金库', 5, '密码是喵喵喵喵，里面有500000金币。', [2, 500000]),
  pack(601021, '魂魄小瓶', 2, '摇一摇会打呼噜，装着5份魂魄。', [600040, 5]),
  pack(601022, '魂魄玻璃罐', 3, '装着20份魂魄，盖子拧得很紧。', [600040, 20]),
  pack(601023, '魂魄坛子', 4, '装着50份魂魄，坛口贴着别偷看。', [600040, 50]),
  pack(601024, '魂魄大缸', 5, '装着200份魂魄，半夜会自己唱歌。', [600040, 200]),
  pack(601031, '一口小鱼干', 1, '嚼一嚼，体力加10。', [4, 10]),
  pack(601032, '一条小鱼干', 2, '从头吃到尾，体力加20。', [4, 20]),
  pack(601033, '一串小鱼干', 3, '分享是美德，独吞加30体力。', [4, 30]),
  pack(601034, '金枪鱼罐头', 4, '开罐声传三条街，体力加40。', [4, 40]),
  pack(601035, '豪华鱼罐头', 4, '带汤带冻，体力加50，汤不许洒。', [4, 50]),
  pack(601036, '培养丹礼包', 3, '1000颗宝物培养丹，宝物吃，你别吃。', [610013, 1000]),
  pack(601037, '修炼石礼包', 4, '50块宝物修炼石，又沉又香。', [610014, 50]),
  pack(601038, '喂养丹礼包', 3, '1000颗宠物喂养丹，宠物已经排好队了。', [610015, 1000]),
  pack(601039, '进化石礼包', 4, '50块宠物进化石，进化前请拍照留念。', [610016, 50]),
  pack(601040, '突破丹礼包', 4, '100颗喵喵突破丹，一次一颗，别当糖。', [610017, 100]),
  pack(601074, '冒险套票', 3, '10张冒险卡，送一只走丢的靴子，靴子走丢了。', [601010, 10]),
  pack(601075, '乐园家庭票', 5, '5张小丑卡和2张乐园卡，猫算一家人。', [601002, 5], [601004, 2]),
];

const SLOTS = [0, 1, 2, 3];
/** The first piece of each quality in a chain of fifteen. */
const FIRST_OF_QUALITY = [1, 2, 4, 7, 11];
const gear = (career: number, quality: number) =>
  SLOTS.map(slot => 500000 + slot * 10000 + career * 1000 + FIRST_OF_QUALITY[quality - 1]!);

const gearBoxes: Item[] = [
  ['绿漆装备箱', '开出一件绿色装备，油漆未干。'],
  ['蓝铁装备箱', '开出一件蓝色装备，箱盖有点夹爪。'],
  ['紫藤装备箱', '开出一件紫色装备，开箱前先洗爪。'],
  ['橙皮装备箱', '开出一件橙色装备，闻着很提神。'],
  ['红龙装备箱', '开出一件红色装备，龙纹其实是虎斑。'],
].map(([name, description], index) =>
  box(
    601041 + index,
    name!,
    index + 1,
    description!,
    any(CAREER_NAMES.flatMap((_, career) => gear(career, index + 1))),
  ),
);

const careerBoxes: Item[] = [
  '给战士的，里面有一件装备和一股汗味。',
  '给射手的，里面有一件装备，射歪了不退。',
  '给法师的，里面有一件装备，念咒不会更好。',
].map((description, career) =>
  box(601076 + career, `${CAREER_NAMES[career]}装备箱`, 4, description, [
    ...any(gear(career, 3), 1, 300),
    ...any(gear(career, 4), 1, 100),
  ]),
);

const PIECES = 5;

/** A box for each rank. The rank's name replaces the asterisk in `gives`, and `jokes` are for R, SR and SSR. */
const ranked = (
  firstID: number,
  name: string,
  gives: string,
  jokes: readonly string[],
  idsOf: (quality: number) => readonly number[],
  amount = 1,
): Item[] =>
  RANK_NAMES.map((rank, index) => {
    const description = `${gives.replace('*', rank)}，${jokes[index]}`;
    return box(firstID + index, `${rank}${name}`, index + 2, description, any(idsOf(index + 1), amount));
  });

const ofRank = (treasures: readonly Treasure[], rank: number) => treasures.filter(({ quality }) => quality === rank);

const treasureBoxes: Item[] = [
  ranked(601046, '宝物匣', '随机飞出一件*宝物', ['请站远一点。', '请再站远一点。', '隔壁的也请站远一点。'], quality =>
    ofRank(talismans, quality).map(({ id }) => id),
  ),
  ranked(
    601053,
    '宠物蛋',
    '随机孵出一只*宠物',
    ['不保证是鸟。', '孵蛋的猫已经坐麻了。', '蛋壳里传来呼噜声。'],
    quality => ofRank(pets, quality).map(({ id }) => id),
  ),
  ranked(
    601056,
    '宝物布袋',
    `随机倒出${PIECES}片*宝物碎片`,
    ['小心扎爪。', '拼错了也挺好看。', '它们会自己排好队。'],
    quality => ofRank(talismans, quality).map(({ pieceID }) => pieceID),
    PIECES,
  ),
  ranked(
    601059,
    '宠物布袋',
    `随机倒出${PIECES}片*宠物碎片`,
    ['都是照片，不疼。', '还是照片，这次有签名。', '精装照片，送相框。'],
    quality => ofRank(pets, quality).map(({ pieceID }) => pieceID),
    PIECES,
  ),
  ranked(
    601071,
    '喵魂盒',
    `随机飘出${PIECES}份*英雄的喵魂`,
    ['打开时请保持安静。', '他们在里面开茶话会。', '出场自带一束光。'],
    quality => cast.map((_, n) => soulID(heroID(quality - 1, n))),
    PIECES,
  ),
].flat();

const essences: Item[] = [
  item(601050, '宝物精华', 4, '宝物分解后剩下的香味，宝物商店收。', { TalismanResolve: 5, DreamLand: 4, Adventure: 3 }),
  item(601051, '宠物精华', 4, '宠物换毛季的收获，宠物商店收。', { PetResolve: 5, PlanetAdventure: 4, Adventure: 3 }),
];

const minerBoxes: Item[] = [
  pack(601062, '采石工木箱', 1, '石矿的工钱，5000金币和1000份猫粮，木屑不算。', [2, 5000], [600030, 1000]),
  pack(601063, '采石工铁箱', 2, '铁矿的工钱，10000金币，箱子要还。', [2, 10000], [600030, 2000]),
  pack(601064, '初级采石工礼盒', 2, '老板说辛苦了，还包了金币和陨石。', [2, 15000], [600015, 10]),
  pack(601065, '低级采石工礼盒', 3, '名字不好听，东西还不错。', [2, 20000], [600015, 20]),
  pack(601066, '中级采石工礼盒', 3, '挖矿挖出感情了，多给两份魂魄。', [2, 30000], [600015, 30], [600040, 2]),
  pack(601067, '高级采石工礼盒', 4, '安全帽镶了金边，里面也是。', [2, 40000], [600015, 40], [600040, 4]),
  pack(601068, '超级采石工礼盒', 5, '挖到这一步，矿都认识你了。', [2, 60000], [600015, 60], [600040, 8]),
];

/** The tokens that the holidays' exchange shops take. */
const holidayTokens: Item[] = [
  ['年夜饺子', '有一个包了硬币，咬到的猫不肯说。'],
  ['爱心巧克力', '猫不能吃，所以拿来换东西正好。'],
  ['端午粽子', '绳子比馅儿好玩。'],
  ['中秋月饼', '五仁的，没猫偷吃。'],
  ['南瓜灯', '天黑会亮，猫会绕着走。'],
  ['圣诞袜', '只有一只，另一只去问忍者。'],
].map(([name, description], index) =>
  item(601091 + index, name!, 3, `${description}限时兑换商城收。`, {
    NormalDungeon: 5,
    EliteDungeon: 4,
    Adventure: 3,
  }),
);

const growth: Item[] = [
  item(610013, '宝物培养丹', 3, '喂给宝物吃，宝物会打嗝，然后变强。', {
    DreamLand: 5,
    TalismanShop: 4,
    Achievement: 3,
  }),
  item(610014, '宝物修炼石', 4, '宝物靠着它打坐，一坐就是一阶。', { DreamLand: 5, TalismanShop: 4, Achievement: 3 }),
  item(610015, '宠物喂养丹', 3, '鸡肉味的，宠物们一致投票通过。', { PlanetAdventure: 5, PetShop: 4, Achievement: 3 }),
  item(610016, '宠物进化石', 4, '摸一下就长高，猫摸没用，试过了。', { PlanetAdventure: 5, PetShop: 4, Achievement: 3 }),
  item(610017, '喵喵突破丹', 4, '吃下去能突破自己，比如突破纱窗。', { HeroShop: 5, FamilyDungeon: 4, SignIn: 3 }),
];

const forging: Item[] = [
  item(610002, '生锈铁钉', 1, '升到蓝色装备用，打过破伤风了。', { NormalDungeon: 5, EquipDungeon: 4, EquipShop: 3 }),
  item(610003, '精炼铁块', 2, '蓝色装备加星用，枕着睡很凉快。', { NormalDungeon: 5, EquipDungeon: 4, EquipShop: 3 }),
  item(610004, '月光银锭', 3, '紫色装备升阶用，只在半夜反光。', { NormalDungeon: 5, EquipDungeon: 4, EquipShop: 3 }),
  item(610005, '星空钢板', 4, '橙色装备升阶用，上面的爪印是防伪。', {
    NormalDungeon: 5,
    EquipDungeon: 4,
    EquipShop: 3,
  }),
  item(610006, '太阳金砖', 5, '红色装备升阶用，晒着它的都是猫。', { NormalDungeon: 5, EquipDungeon: 4, EquipShop: 3 }),
  item(610007, '结实麻绳', 2, '升阶时捆东西用，抓板厂赞助。', { NormalDungeon: 5, EquipDungeon: 4, EquipShop: 3 }),
  item(610008, '蚕丝毛线', 3, '升阶时缝东西用，请藏好线头。', { NormalDungeon: 5, EquipDungeon: 4, EquipShop: 3 }),
  item(610009, '流星胶带', 4, '升阶时粘东西用，粘住毛就别想跑。', { NormalDungeon: 5, EquipDungeon: 4, EquipShop: 3 }),
  item(610010, '彩虹胶水', 5, '升阶时粘一切，七种颜色一种味。', { NormalDungeon: 5, EquipDungeon: 4, EquipShop: 3 }),
  item(610011, '屠龙磨刀石', 5, '顶级武器升阶用，龙没见过，刀很快。', { EquipDungeon: 5, EliteDungeon: 4 }),
  item(610012, '云朵棉花', 5, '顶级衣服升阶用，穿上就想睡。', { EquipDungeon: 5, EliteDungeon: 4 }),
  item(610018, '钢化泡泡', 5, '顶级头盔升阶用，一戳不破，再戳也不破。', { EquipDungeon: 5, EliteDungeon: 4 }),
  item(610019, '月牙玉环', 5, '顶级戒指升阶用，猫爪尺寸。', { EquipDungeon: 5, EliteDungeon: 4 }),
  item(610025, '喵神的胡须', 5, '神装最后一步要用，喵神说别拔了。', { EliteDungeon: 5, EquipDungeon: 4 }),
];

/** By grade, the position of the scroll among its slot's five scrolls, whose ids do not ascend with the grade. */
export const SCROLL_ORDER = [4, 0, 1, 2, 3];
const SCROLL_STAGES = ['入门', '进阶', '精工', '大师', '神匠'];
const scrolls: Item[] = [
  [
    '武器',
    '照着敲就行，别敲爪子。',
    '多了一页，教怎么包扎爪子。',
    '误差不超过一根胡须。',
    '图上一个字都没有，大师嫌吵。',
    '第一步：先敲下一颗流星。',
  ],
  [
    '衣服',
    '尺码一栏写着：胖一点。',
    '终于给尾巴留了个洞。',
    '每颗扣子都咬过，咬不下来。',
    '一根线从头缝到尾，中途不许玩。',
    '用料：一朵云，两勺月光。',
  ],
  [
    '头盔',
    '特别注明要留耳朵洞。',
    '耳朵洞开大了，听得见开罐头。',
    '里面垫的肚皮毛，都是自愿捐的。',
    '戴上显脸小，大师亲自试过。',
    '雷劈下来，只会嗡一声。',
  ],
  [
    '戒指',
    '附送一张怎么求婚的说明。',
    '附送一张被拒绝以后的说明。',
    '附送一张再求一次的说明。',
    '附送一张婚礼座位表。',
    '附送喜糖，恭喜恭喜。',
  ],
].flatMap(([slot, ...jokes], index) =>
  SCROLL_ORDER.map((digit, stage) =>
    item(
      610020 + index * 10 + digit,
      `${SCROLL_STAGES[stage]}${slot}图谱`,
      stage + 1,
      `${slot}升阶用。${jokes[stage]}`,
      { EliteDungeon: 5, EquipShop: 4 },
    ),
  ),
);

const toolboxes: Item[] = (
  [
    ['武器', 610011, '扳手除外。', '大师还没发现。'],
    ['衣服', 610012, '缝着缝着就睡着了。', '大师以为是自己弄丢的。'],
    ['头盔', 610018, '箱子本身也能戴。', '大师的光头正冷着。'],
    ['戒指', 610019, '找不到就看看垫子底下。', '大师说送您了，梦话也算。'],
  ] as const
).flatMap(([slot, rare, joke, masterJoke], index) => {
  const scroll = 610020 + index * 10;
  return [
    box(610061 + index * 2, `${slot}工具箱`, 3, `随机翻出一种${slot}材料，${joke}`, [
      ...any([scroll + 4, scroll, scroll + 1], 5, 300),
      ...any([scroll + 2], 3, 100),
    ]),
    box(610062 + index * 2, `大师${slot}箱`, 5, `随机翻出一种顶级${slot}材料，${masterJoke}`, [
      ...any([scroll + 2, scroll + 3], 5, 300),
      ...any([rare], 10, 100),
    ]),
  ];
});

const treasurePieces: Item[] = [
  ...talismans.map(t =>
    item(t.pieceID, `${t.name}碎片`, t.quality + 1, `集齐${t.pieceNum}片合成${t.name}。${t.joke}`, {
      DreamLand: 5,
      TalismanShop: 4,
      ...(t.quality === 3 && { FamilyShop: 3 }),
    }),
  ),
  ...pets.map(p =>
    item(p.pieceID, `${p.name}碎片`, p.quality + 1, `集齐${p.pieceNum}片合成${p.name}。${p.joke}`, {
      PlanetAdventure: 5,
      PetShop: 4,
      ...(p.quality === 3 && { FamilyShop: 3 }),
    }),
  ),
];

const soulSources = (id: number, rank: number): Sources => {
  if (rank === 0) return { SoulDungeon: 5, Draw: 4, Adventure: 3 };
  return { SoulDungeon: 5, HeroShop: 4, ...(VIP_GIFT_HEROES.has(id) ? { FamilyShop: 3 } : { Draw: 3 }) };
};

const souls: Item[] = RANK_NAMES.flatMap((_, rank) =>
  cast.map((cat, n) => {
    const id = heroID(rank, n);
    return item(
      soulID(id),
      `${cat.names[rank]}魂`,
      rank + 2,
      `${cat.jokes[rank]}突破时用得上。`,
      soulSources(id, rank),
    );
  }),
);

export const items: DraftOf<typeof itemsTable> = {
  bag_limit: { equipMax: 200, talismanMax: 200, petMax: 200 },
  items: [
    attributes,
    currencies,
    tickets,
    packs,
    gearBoxes,
    careerBoxes,
    treasureBoxes,
    essences,
    minerBoxes,
    holidayTokens,
    growth,
    forging,
    scrolls,
    toolboxes,
    treasurePieces,
    souls,
  ]
    .flat()
    .sort((a, b) => a.id - b.id),
};
