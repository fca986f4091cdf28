import { expect, test, vi } from 'vitest';
import { readTables } from '../../common/tables.ts';
import { checkedTables } from '../../content/check.ts';
import { formatDate, formatTime } from '../app/dates.ts';
import { GameData } from '../app/GameData.ts';
import { getEquipQualityColor } from './res/paths.ts';
import { type FormatOptions, type FormatParams, format } from './richText.ts';

const { documents } = checkedTables();
GameData.tables = readTables(name => documents[name]);
const foodColor = getEquipQualityColor(GameData.tables.items.items.get(600030)!.star);
const hero = GameData.tables.hero.information.get(901001)!;
const icon = (path: string, size = 36) => `<img src="${path}" style="width: ${size}px; height: ${size}px;"/>`;

test.each<[template: string, params: FormatParams, text: string, options?: FormatOptions]>([
  ['没有{}括号', {}, '没有{}括号'],
  ['{name}系统{lv}级开启', { name: '宠物{lv}', lv: 3 }, '宠物{lv}系统3级开启'],
  ['{1}对{0}', ['甲', '乙'], '乙对甲'],
  ['{0,color=#ff7800,}', ['喵喵'], '<font style="color:#ff7800;">喵喵</font>'],
  ['{0,color=#ff0000&size=20,}', [7], '<font style="size:20;color:#ff0000;">7</font>'],
  ['{0,,}，{-1,,50钻石}', ['喵'], '喵，50钻石'],
  ['{2,color=#ff7800,}', ['喵'], '2,color=#ff7800,'],
  ['{0,,family}{1,,family}{2,,donate}', [1, 7, 3], '副族长7高级贡献'],
  ['{0,,dailytask}{1,,dailytask}', [1140, 7], '买!买!买!7'],
  ['{0,,time}，{1,,time}', [59_500, 3_599_500], '01分钟00秒，1小时00分钟00秒'],
  ['{0,,time}，{1,,time}，{2,,time}', [59_000, 61_000, 3_600_000], '59秒，01分钟01秒，1小时00分钟00秒'],
  ['{0,,date}', [new Date(2019, 2, 5).getTime()], '2019年3月5日'],
  ['{0,,item}', [600030], `<font style="color:${foodColor};">${icon('res/items/600030.png')}猫粮</font>`],
  ['{0,,item}', [600999], '600999'],
  [
    '{0,color=#fff,hero}',
    ['901001'],
    `<font style="color:#fff;"><span href="itemID=901001">${icon('res/avatar/901001.png', 20)}${hero.name}</span></font>`,
    { useLink: true, iconSize: 20 },
  ],
  [
    '{,color=#ff7800,items}',
    {},
    `<font style="color:#ff7800;">5</font><font style="color:${foodColor};">猫粮</font>${icon('res/items/600030.png')},<font style="color:#ff7800;">1</font>7`,
    {
      items: [
        { id: 600030, amount: 5 },
        { id: 7, amount: 1 },
      ],
    },
  ],
])('%s', (template, params, text, options) => {
  expect(format(template, params, options)).toBe(text);
});

test('templates format dates and durations', () => {
  const time = new Date(2019, 2, 5, 9, 7, 3, 45).getTime();
  const patterns = ['YYYY-MM-DD hh:mm:ss', 'YY年M月D日h时', 'hh:mm:ss S', '第q季'];
  expect(patterns.map(pattern => formatDate(time, pattern))).toEqual([
    '2019-03-05 09:07:03',
    '19年3月5日9时',
    '09:07:03 45',
    '第1季',
  ]);
  expect([formatTime(64_800_000, '每日hh:mm开启'), formatTime(90_061_000), formatTime(-5)]).toEqual([
    '每日18:00开启',
    '25:01:01',
    '00:00:00',
  ]);
});

test('an app shell gets no icons within text', () => {
  vi.stubGlobal('nativeShell', {});
  const text = format('{0,,item}', [600030]);
  vi.unstubAllGlobals();
  expect(text).toBe(`<font style="color:${foodColor};">猫粮</font>`);
});
