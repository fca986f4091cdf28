import { beforeAll, expect, test, vi } from 'vitest';
import { readTables } from '../../../common/tables.ts';
import { checkedTables } from '../../../content/check.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { manifest } from '../../engine/load/manifest.ts';
import { singlePictures } from '../../engine/load/pictures.ts';
import { resolveRes } from '../resources.ts';
import { dynamicResources, resourcesOf } from './lists.ts';
import * as looks from './paths.ts';

beforeAll(() => {
  const { documents } = checkedTables();
  GameData.tables = readTables(name => documents[name]);
});

const functions = { ...looks } as unknown as Record<string, (...args: readonly unknown[]) => unknown>;
test.each<[keyof typeof looks, readonly unknown[], unknown]>([
  ['getCommonItemQualityBg', [2, true], 'res/common/bg/lan1.png'],
  ['getCommonHeroQualityBg', [3], 'res/common/bg/cheng.png'],
  ['getCommonHeroQualityBg', [], 'res/common/bg/lv.png'],
  ['getTranslucentQualityBg', [0], 'res/common/bg/lan1.png'],
  ['getHeroQualityLight', [3], 'res/qualitylight/chengguang.png'],
  ['getHeroQualityColor', [], '#1DC6FF'],
  ['getEquipQualityColor', [0], '#9FDE53'],
  ['getHeroQuality', [0], 'res/common/icon/R.png'],
  ['getEquipViewBG', [5], 'res/equip/zhuanbeixingxi-1.png'],
  ['getEquipViewEff', [1], 'res/equip/zhuanbeixingxi-10.png'],
  ['getHeroBgByQuality', [1], 'res/herolist/tujian-3.png'],
  ['getPlanetMini', [13], 'res/planetmap/xinqiuxxiao_3.png'],
  ['getPlanetAni', [20], 'res/planet/Planet10.sk'],
  ['getPlanetAni', [3], 'res/planet/Planet03.sk'],
  ['getTimeCountDownSound', [10_500], 'res/sound/mp3/Timecount__10.mp3'],
  ['getTimeCountDownSound', [999], 'res/sound/mp3/Timeup.mp3'],
  ['getHeroAnim', [902001], 'res/skeleton/901001.sk'],
  ['lookOf', [123_456_789], undefined],
])('%s %j', (name, args, expected) => {
  expect(functions[name]!(...args)).toEqual(expected);
});

test("a layout's resources include those of its cells and timelines, but not the common ones", () => {
  vi.spyOn(manifest, 'lists').mockImplementation(path => /font\/(wubianlv|7-export)/.test(path));
  vi.spyOn(singlePictures, 'has').mockImplementation(path => !path.startsWith('res/bag/'));
  const Cell = layout('ui.Test.CellUI', {
    img: image({ skin: 'res/common/bg/lan.png' }),
    lab: label({ font: 'wubianlv' }),
  });
  const Page = layout(
    'ui.Test.PageUI',
    {
      box_in: box({}, { list_a: list(() => Cell), img_b: image({ skin: 'res/scenebg/img_04.jpg' }) }),
      list_c: list(image({ skin: 'res/bag/c.png' })),
      lab_d: label({ font: '7-export' }),
      lab_e: label({ font: 'fzcy' }),
    },
    { timelines: { ani_e: { keys: { img_b: { skin: { 0: 'res/scenebg/yun.png' } } } } } },
  );
  expect(resourcesOf('PageView', { ui: Page })).toEqual([
    'res/common/bg/lan.png',
    'res/font/wubianlv.fnt',
    'res/scenebg/img_04.jpg',
    'res/atlas/res/bag.atlas',
    'res/scenebg/yun.png',
  ]);
});

test('the adventure screen loads the skeletons of the fighting heroes', () => {
  Object.assign(GameData, {
    BattleArrayProxy: {
      getBattleArray: () => ({
        battleHeroes: new Map([
          [1, 902001],
          [2, 903028],
        ]),
      }),
    },
  });
  const paths = resolveRes(dynamicResources.AdventureView).map(each => (typeof each === 'string' ? each : each.url));
  expect(paths).toEqual([
    'res/skeleton/901001.sk',
    'res/skeleton/901001.atlas',
    'res/heroswf/901028/901028.swf',
    'res/atlas/res/heroswf/901028.atlas',
  ]);
});
