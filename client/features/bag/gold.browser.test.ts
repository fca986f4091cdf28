import { beforeAll, expect, test } from 'vitest';
import { checkedTables } from '../../../content/check.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';
import { UserProxy } from '../../model/UserProxy.ts';
import { advanceTime, startTestScreens } from '../../ui/testing.ts';
import { UIManager } from '../../ui/UIManager.ts';
import type { GoldLessView } from './GoldLessView.ts';
import { bag } from './index.ts';

beforeAll(() => {
  startTestScreens();
  for (const entry of bag.screens!) UIManager.registerViewData(entry);
  GameData.tables = checkedTables().tables;
  GameData.registerProxy(new UserProxy());
  for (const Model of features.flatMap(({ proxies = [] }) => proxies)) GameData.registerProxy(new Model());
});

test.each([
  [11, '12级开启', false],
  [12, '剩余次数：5/5', true],
])('at level %i the gold popup says "%s" beside the fortune cat', async (lv, text, isOpen) => {
  GameData.UserProxy.userInfo.lv = lv;
  UIManager.startup('GoldLessView');
  await advanceTime(1000);
  const { btn_gold, lab_lefttimes } = UIManager.secondLayer.children.at(-1) as GoldLessView;
  expect([lab_lefttimes.text, btn_gold.disabled]).toEqual([text, !isOpen]);
  UIManager.closeLayer(UIManager.secondLayer);
});
