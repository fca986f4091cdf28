import { BattleType } from '../../../common/enums/battle.ts';
import { SystemID } from '../../../common/ids.ts';
import { recordOf } from '../../../tests/battle-records.ts';
import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import { BattleInfo } from '../../model/BattleInfo.ts';
import { sendCommand } from '../operator/console.ts';

const rewards = [SystemID.GOLD, 600030, 500013, 700001, SystemID.MONEY].map(id => ({ id, amount: 120 }));

/** Leaves the models as a fight of that kind would. */
const after =
  (type: BattleType): Step =>
  () => {
    const { BattleFieldProxy, DungeonProxy, RaceProxy, DreamLandProxy } = GameData;
    BattleFieldProxy.battleType = type;
    BattleFieldProxy.battleInfo = new BattleInfo(
      recordOf([], { star: 2, drop_info: [...rewards, { id: 600040, amount: 5 }] }),
    );
    DungeonProxy.reward = DreamLandProxy.quickReward = rewards;
    RaceProxy.reward.splice(0, Number.POSITIVE_INFINITY, ...rewards.slice(0, 2));
  };

const results = (...types: BattleType[]) => types.map(type => ({ name: type, before: after(type) }));

export const gallery: Gallery = {
  screens: {
    BattleVictoryView: results(BattleType.PK, BattleType.COPY, BattleType.ADVENTURE, BattleType.LAMP, BattleType.DREAM),
    BattleDefeatView: results(BattleType.PK, BattleType.ARENA, BattleType.DREAM),
    BattleFieldView: {
      open: () => sendCommand('duel 1'),
      act: ({ until }) => until(() => GameData.BattleFieldProxy.inBattle),
      waitMs: 1200,
    },
  },
};
