import { DungeonType } from '../../../common/enums/battle.ts';
import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import { UIManager } from '../../ui/UIManager.ts';

const { DRAEM, PLANET } = DungeonType;

/** Starts a dream and wins its first fights unseen, so that the heroes have wounds and anger. */
const dreamAWhile: Step = async ({ until }) => {
  const { DreamLandProxy: dream } = GameData;
  dream.battleArray.replaceHeroes(GameData.BattleArrayProxy.getBattleArray().battleHeroes);
  dream.requestGo();
  await until(() => dream.progress.curLv === 26);
  dream.quickLimitLv = 27;
  dream.requestQuick(26);
  await until('BattleVictoryView');
  UIManager.shutdown('BattleVictoryView');
};

export const gallery: Gallery = {
  player: { checkpointsWon: { [DRAEM]: 40, [PLANET]: 13 } },
  screens: {
    DreamLandPromptView: {},
    DreamLandView: [{}, { name: 'run', before: dreamAWhile }],
    DreamLandBattleArrayView: {},
    PlanetAdventureView: {},
    SelectDifficultyView: { params: { checkPoint: 134 } },
    SelectBuffView: { params: { chapter: 604 } },
    PlanetAdventureRewardPreviewView: { params: { chapter: 645, star: 5 } },
    PlanetAdventureRankingView: {},
  },
};
