// Tests where the chapter's screen points an idle player, without loading pictures.
import { beforeAll, expect, test, vi } from 'vitest';
import { DungeonType } from '../../../common/enums/battle.ts';
import { checkedTables } from '../../../content/check.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';
import { startProgram } from '../../startup/start-up.ts';
import { advanceTime, startTestScreens } from '../../ui/testing.ts';
import { UIManager } from '../../ui/UIManager.ts';
import type { DungeonView } from './DungeonView.ts';

const LAST_OF_CHAPTER = 10;

beforeAll(() => {
  startTestScreens();
  startProgram(features);
  GameData.tables = checkedTables().tables;
  for (const Model of features.flatMap(({ proxies = [] }) => proxies)) GameData.registerProxy(new Model());
});

test.each([
  ['the next fight', LAST_OF_CHAPTER - 1, true, 'btn_challenge'],
  ['the way out of a finished chapter, if a lesson waits outside', LAST_OF_CHAPTER, true, 'btn_close'],
  ['nothing in a finished chapter otherwise', LAST_OF_CHAPTER, false, undefined],
])('it points at %s', async (_, passed, isLessonDue, target) => {
  const { DungeonProxy, GuideProxy } = GameData;
  const level = Array.from({ length: passed }, (_, index) => ({ level: index + 1, star: 3 }));
  DungeonProxy.status.get(DungeonType.NORMAL)!.initByData({ level, got: [], max_level: 0 });
  vi.spyOn(GuideProxy, 'isLessonDue', 'get').mockReturnValue(isLessonDue);
  const hint = vi.spyOn(GuideProxy, 'startupSpecialGuide').mockReturnValue();
  hint.mockClear();
  DungeonProxy.detailLV = DungeonProxy.getCheckPoint(LAST_OF_CHAPTER, DungeonType.NORMAL)!.chapterID;
  UIManager.startup('DungeonView');
  await advanceTime(1000);
  const view = UIManager.secondLayer.children.at(-1) as DungeonView;
  view.checkCustomGuide();
  expect(hint.mock.calls[0]?.[0].name).toBe(target);
  UIManager.closeLayer(UIManager.secondLayer);
});
