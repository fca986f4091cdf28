// The pictures of the bag and of the reward and shortage popups.
import { FunctionId } from '../../common/enums/functions.ts';
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { block, each, flat, oval, place, solid, star, stroke } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { drawCat } from '../parts/cat.ts';
import { icons } from '../parts/icons.ts';
import { medallion, paper, shadow, wooden } from '../parts/widgets.ts';
import { buttonPicture, captionPicture, GOLDEN, medallionButton, pawPrint, tabPicture, titleBar } from './shapes.ts';

const garland = centred(
  620,
  64,
  stroke('M-300,6Q-150,-12 0,-10T300,6', 4, '#ffe9b8') +
    each(
      [
        [-240, 0, 9],
        [-160, -6, 12],
        [-80, -10, 10],
        [0, -11, 17],
        [80, -10, 10],
        [160, -6, 12],
        [240, 0, 9],
      ],
      (x, y, r) => solid(star(x, y, r, r / 2), '#ffd83a', { line: 3.2, shade: null, shine: null }),
    ),
);

/** The icons of the places where items can be obtained, by function id. */
const SOURCES: Readonly<Record<number, readonly [icon: string, color: string]>> = {
  [FunctionId.Adventure]: [icons.flag(), '#b7e88f'],
  [FunctionId.Work]: [icons.feast(), '#ff9dbd'],
  [FunctionId.StealFromFriend]: [icons.friends(), '#d6b4f7'],
  [FunctionId.Lamp]: [icons.lantern(), '#ffd078'],
  [FunctionId.Shop]: [icons.shop(), '#9bd8ff'],
  [FunctionId.BuyMonthCard]: [icons.card(), '#9bd8ff'],
  [FunctionId.MonthCard]: [icons.card(), '#ffd078'],
  [FunctionId.Recharge]: [icons.gem(), '#ffb3a7'],
  [FunctionId.OtherActivities]: [icons.party(), '#ffd078'],
  [FunctionId.SignIn]: [icons.calendar(), '#b7e88f'],
  [FunctionId.TotalRecharge]: [icons.piggy(), '#b7e88f'],
  [FunctionId.Share]: [icons.friends(), '#9bd8ff'],
  [FunctionId.FirstRecharge]: [icons.chest(), '#ff9dbd'],
  [FunctionId.LevelGift]: [icons.gift(), '#9bd8ff'],
  [FunctionId.ServerOpenTarget]: [icons.seven(), '#ffd078'],
  [FunctionId.GetPower]: [icons.feast(), '#c9a2f5'],
  [FunctionId.VipGift]: [icons.crown(), '#c9a2f5'],
  [FunctionId.GrowFund]: [icons.sprout(), '#ffb3a7'],
  [FunctionId.OperatorGift]: [icons.mail(), '#ff8a7a'],
  [FunctionId.FriendGift]: [icons.heart(), '#ffd3e2'],
  [FunctionId.LimitShop]: [icons.swap(), '#ffd078'],
  [FunctionId.Chat]: [icons.chat(), '#b7e88f'],
  [FunctionId.Vip6Gift]: [icons.crown(), '#ffd078'],
  [FunctionId.Vip8Gift]: [icons.crown(), '#ffb3a7'],
  [FunctionId.Vip10Gift]: [icons.crown(), '#9bd8ff'],
  [FunctionId.BuyVitality]: [icons.bolt(), '#c9a2f5'],
  [FunctionId.MainTask]: [icons.scroll(), '#ffd078'],
  [FunctionId.Achievement]: [icons.medal(), '#9bd8ff'],
  [FunctionId.DailyTask]: [icons.scroll(), '#b7e88f'],
  [FunctionId.Fortune]: [icons.luck(), '#ff8a7a'],
  [FunctionId.Chest]: [icons.chest(), '#ffd078'],
  [FunctionId.HomeGift]: [icons.balloon(), '#9bd8ff'],
  [FunctionId.FriendsHomeGift]: [icons.balloon(), '#b7e88f'],
  [FunctionId.HomeBoss]: [icons.atk(), '#c9a2f5'],
  [FunctionId.Draw]: [icons.ticket(), '#ffd078'],
  [FunctionId.AdvancedDraw]: [icons.ticket(), '#b7e88f'],
  [FunctionId.TenDraw]: [icons.ticket(), '#9bd8ff'],
  [FunctionId.LimitDraw]: [icons.hero(), '#ffb36b'],
  [FunctionId.Race]: [icons.cup(), '#ffb3a7'],
  [FunctionId.NormalDungeon]: [icons.planet(), '#c9a2f5'],
  [FunctionId.EliteDungeon]: [icons.planet(), '#ffb3a7'],
  [FunctionId.EquipDungeon]: [icons.armor(), '#9bd8ff'],
  [FunctionId.SoulDungeon]: [icons.soul(), '#ffe2a8'],
  [FunctionId.WorldBoss]: [icons.cannon(), '#ffb36b'],
  [FunctionId.WeekendBoss]: [icons.cannon(), '#c9a2f5'],
  [FunctionId.AdventureDuel]: [icons.atk(), '#ffb3a7'],
  [FunctionId.DreamLand]: [icons.moon(), '#8f9fe8'],
  [FunctionId.PlanetAdventure]: [icons.planet(), '#9bd8ff'],
  [FunctionId.GrabbingMine]: [icons.anvil(), '#ffd078'],
  [FunctionId.ChapterStarBox]: [icons.star(), '#9bd8ff'],
  [FunctionId.OpenChest]: [icons.chest(), '#b7e88f'],
  [FunctionId.HeroShop]: [icons.hero(), '#9bd8ff'],
  [FunctionId.EquipShop]: [icons.anvil(), '#b7e88f'],
  [FunctionId.EquipResolve]: [icons.bin(), '#9bd8ff'],
  [FunctionId.TalismanReborn]: [icons.bin(), '#ffd078'],
  [FunctionId.TalismanResolve]: [icons.bin(), '#c9a2f5'],
  [FunctionId.TalismanCombine]: [icons.lantern(), '#b7e88f'],
  [FunctionId.TalismanShop]: [icons.lantern(), '#9bd8ff'],
  [FunctionId.HeroPieceResolve]: [icons.soul(), '#ffd3e2'],
  [FunctionId.PetReborn]: [icons.chick(), '#ffb3a7'],
  [FunctionId.PetResolve]: [icons.chick(), '#c9a2f5'],
  [FunctionId.PetCombine]: [icons.chick(), '#b7e88f'],
  [FunctionId.PetShop]: [icons.chick(), '#9bd8ff'],
  [FunctionId.ActivationCode]: [icons.key(), '#ff9dbd'],
  [FunctionId.Family]: [icons.tree(), '#ffd078'],
  [FunctionId.FamilyShop]: [icons.tree(), '#9bd8ff'],
  [FunctionId.FamilyDungeon]: [icons.chest(), '#c9a2f5'],
};

const itemless = {
  ...Object.fromEntries(
    Object.entries(SOURCES).map(([id, [icon, color]]) => [
      id,
      centred(88, 92, medallion(icon, '', color, { radius: 37 })),
    ]),
  ),
  buzhu111: titleBar(360),
  buzhu1: picture(
    160,
    110,
    place(
      3,
      3,
      shadow(block(0, 5, 154, 98, 18)) +
        solid(block(0, 0, 154, 98, 18), '#fff8e8', { ink: wooden.dark, shade: [0, -5], shine: null }),
    ),
  ),
  qidai1: centred(88, 92, medallion(caption(0, 0, '?', 44, { outline: 9 }), '', '#d9b98a', { radius: 37 })),
  buzuquxiao: buttonPicture(190, 82, 'blue', '取 消', { size: 32 }),
  buzuqueding: buttonPicture(190, 82, 'orange', '确 定', { size: 32 }),
} satisfies Pictures;

const kindIcon = (icon: string, label: string, color: string) =>
  centred(110, 112, place(0, -9, medallion(icon, label, color, { radius: 40, size: 24 })));

/** The picture of an empty list: a cat in a paper bag. */
const emptyBag = centred(
  380,
  400,
  flat(oval(0, 118, 130, 16), '#7a2040', 0.16) +
    solid('M-92,-36L-78,-56H80L94,-36Z', '#a86d36', { shine: null }) +
    place(
      0,
      52,
      drawCat(
        () => ({ fur: '#fff1dc', coat: 'patch', coatColor: '#f9a642', eyes: 'big', mouth: 'o', tilt: 7, tail: '' }),
        {
          shadow: false,
        },
      ),
    ) +
    solid(
      'M-100,-30L-80,-40L-60,-30L-40,-40L-20,-30L0,-40L20,-30L40,-40L60,-30L80,-40L100,-30L108,118H-108Z',
      '#dba665',
      {
        shade: [-12, -6],
      },
    ) +
    each(
      [[-52], [52]],
      x => solid(oval(x, -32, 19, 15), '#fff1dc', { shine: null }) + stroke(`M${x - 6},-26V-19M${x + 6},-26V-19`, 3),
    ) +
    caption(0, 46, '空', 76, { fill: '#a86d36', outline: 0 }) +
    caption(0, 168, '空空如也，只有一只猫', 28, { fill: paper.text, outline: 0 }),
);

const bag = {
  daoju: kindIcon(icons.gift(), '道具', '#ffd078'),
  zhuangbei: kindIcon(icons.armor(), '装备', '#9bd8ff'),
  miaohun: kindIcon(icons.soul(), '喵魂', '#d6b4f7'),
  cailiao: kindIcon(icons.anvil(), '材料', '#b7e88f'),
  baowu_03: kindIcon(icons.lantern(), '宝物', '#ffe2a8'),
  chongwu_02: kindIcon(icons.chick(), '宠物', '#ffb3a7'),
  paihang: tabPicture(168, 66),
  baowu_02: centred(
    56,
    56,
    solid('M-17,-11H-7A7.5,7.5,0,1,1,3,-11H12V-1A7.5,7.5,0,1,1,12,9V18H-17V9A6,6,0,1,0,-17,-1Z', '#ffcb3d', {
      line: 3.4,
      shade: [-2, -3],
      shine: [1, 3],
    }),
  ),
  kong: emptyBag,
} satisfies Pictures;

export const bagAtlases: Atlases = {
  bag,
  itembag: {
    huishou: medallionButton(84, 96, icons.bin(), '回收', '#b7e88f', { radius: 33, size: 22 }),
  },
  batchuse: {
    pianliang: buttonPicture(88, 72, 'green', ''),
    piliang: picture(160, 62, solid(block(3, 3, 154, 56, 18), wooden.deep, { shade: null, shine: null })),
  },
  itemless,
  getitem: { gonxihuode: captionPicture('恭喜获得', 74, { ...GOLDEN, drop: 5 }), shilian: garland },
  getitemtip: { buzhu111: titleBar(360), zhuazi: centred(44, 40, pawPrint('#d9a866')) },
};
