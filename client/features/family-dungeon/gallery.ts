import { FamilyChapterViewType } from '../../../common/enums/family.ts';
import { HOUR } from '../../../common/time.ts';
import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import type { FamilyDungeonRewardView } from './FamilyDungeonRewardView.ts';
import type { FamilyDungeonView } from './FamilyDungeonView.ts';

const { Normal, Preview } = FamilyChapterViewType;

const passUpTo =
  (checkpointID: number): Step =>
  async ({ command, until }) => {
    await command(`family_dungeon_pass ${checkpointID}`);
    GameData.FamilyDungeonProxy.requestInfo();
    await until(() => GameData.FamilyDungeonProxy.passed === checkpointID);
  };

const showChapter =
  (id: number): Step =>
  async ({ find, wait }) => {
    await wait(2500);
    find<FamilyDungeonView>('FamilyDungeonView').scrollToChapter(GameData.FamilyDungeonProxy.getChapter(id));
  };

const afterTry: Step = () => {
  GameData.FamilyDungeonProxy.challengeLv = 1;
};

export const gallery: Gallery = {
  player: { family: 'chief' },
  screens: {
    FamilyActivityView: {},
    FamilyDungeonView: [
      {},
      { name: 'under way', before: passUpTo(11), waitMs: 2500 },
      { name: 'seam', act: showChapter(105) },
      { name: 'end', act: showChapter(131) },
    ],
    FamilyDungeonBattleView: [
      { before: afterTry, params: { isKill: true } },
      { name: 'no kill', params: { isKill: false } },
    ],
    FamilyChapterView: [
      { params: { chapterID: 103, viewType: Normal } },
      { name: 'preview', params: { chapterID: 104, viewType: Preview } },
    ],
    FamilyCheckPointView: { params: { checkPointId: 15 } },
    FamilyDungeonRankingView: {},
    FamilyDungeonRewardView: {
      player: { family: 'member' },
      time: noon => noon + 6 * HOUR,
      params: { chapterId: 102 },
      act: ({ find, wait }) =>
        wait(500).then(() => find<FamilyDungeonRewardView>('FamilyDungeonRewardView').list_reward.scrollTo(6)),
    },
  },
};
