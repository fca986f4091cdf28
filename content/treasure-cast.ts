// Talismans and pets. The place in its list decides a treasure's ids, so a new one goes to the end.

/** The player levels that open talismans and pets, each together with the dungeon that drops their pieces. */
export const TALISMANS_OPEN_LV = 26;
export const PETS_OPEN_LV = 33;

type Row = readonly [quality: number, grow: number, name: string, joke: string];

const talismanRows = {
  sunBow: [1, 2, '逐日弓', '太阳跑得快，弓弦先中暑了。'],
  dagger: [1, 3, '紫冥匕', '削苹果皮从来不断。'],
  crossbow: [1, 3, '诸葛弩', '连发十箭，九箭在找猫。'],
  heartPearl: [1, 1, '喵心珠', '会跟着心跳打呼噜。'],
  umbrella: [1, 1, '衡天伞', '撑开能挡雷，收起能挑担。'],
  featherFan: [2, 2, '凤羽扇', '扇一下凉快，扇两下着火。'],
  robe: [2, 1, '喵神衣', '喵神穿旧的，口袋里还有毛。'],
  cloudWand: [2, 1, '彩云棒', '挥一挥，能搅出棉花糖。'],
  flute: [2, 3, '水月笛', '吹响它，鱼会自己排队。'],
  fireBook: [2, 3, '焚天书', '借书请戴防火手套。'],
  shield: [3, 1, '炎魔盾', '正面挡刀，背面煎蛋。'],
  axe: [3, 3, '銮金斧', '湖里捞上来的，河神问过话。'],
  lute: [3, 3, '天火琴', '弹到副歌请准备灭火器。'],
  jadePendant: [3, 2, '玉凤佩', '戴上它，走路会自动慢三分。'],
  scroll: [3, 1, '降魔卷', '展开三米长，两米是目录。'],
} satisfies Record<string, Row>;

const petRows = {
  rabbit: [1, 2, '广寒玉兔', '下凡来找胡萝卜口味的月饼。'],
  monkey: [1, 3, '三眼灵猴', '第三只眼专门用来看香蕉。'],
  sheep: [1, 3, '祝福绵羊', '数它会睡着，它数你也会。'],
  dog: [1, 1, '萌萌犬', '全村唯一一只不追猫的狗。'],
  butterfly: [1, 1, '魅惑蝴蝶', '猫盯着它看，一看一下午。'],
  bear: [2, 2, '熊宝宝', '抱起来很软，放下来很难。'],
  reindeer: [2, 1, '七彩麋鹿', '角上挂满彩灯，自己找开关。'],
  wolf: [2, 1, '啸天狼', '对着月亮唱歌，音准随缘。'],
  rhino: [2, 3, '灵火犀', '打个喷嚏就能点蜡烛。'],
  sparrow: [2, 3, '神凰雀', '自称凤凰，身份证上写着雀。'],
  panda: [3, 1, '大熊猫', '真的那一只，请别认错。'],
  lion: [3, 3, '烈焰狮', '鬃毛不用吹风机，自带热风。'],
  fox: [3, 3, '九尾灵狐', '九条尾巴，打理一次要一天。'],
  ox: [3, 2, '逍遥神牛', '什么都不急，包括打架。'],
  tiger: [3, 1, '霸天虎', '论辈分，是猫的远房表哥。'],
} satisfies Record<string, Row>;

/** The names by which content/ and art/ call the talismans and pets. */
export type TalismanName = keyof typeof talismanRows;
export type PetName = keyof typeof petRows;

export interface Treasure<Name = string> {
  key: Name;
  id: number;
  name: string;
  quality: number;
  /** 1 life and defence, 2 balanced, 3 attack. */
  grow: number;
  pieceID: number;
  pieceNum: number;
  joke: string;
}

const PIECES_NEEDED = [10, 20, 40];

/** The n-th of its quality: 700001, 701001, 702001 and so on, with its piece 80000 below. */
function treasures<Name extends string>(first: number, rows: Record<Name, Row>): Treasure<Name>[] {
  const found = [0, 0, 0];
  return (Object.entries(rows) as [Name, Row][]).map(([key, [quality, grow, name, joke]]) => {
    const id = first + (quality - 1) * 1000 + ++found[quality - 1]!;
    return { key, id, name, quality, grow, pieceID: id - 80000, pieceNum: PIECES_NEEDED[quality - 1]!, joke };
  });
}

export const talismans = treasures(700000, talismanRows);
export const pets = treasures(710000, petRows);
