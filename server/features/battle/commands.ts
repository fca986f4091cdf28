// Free fights without reward, for the operator console of a game in development.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { numberArg } from '../../core/command-args.ts';
import type { Feature } from '../../core/feature.ts';
import { refuse } from '../../core/transaction.ts';
import { simulatedArg } from '../simulated/index.ts';
import { fight, monsterSide, playerSide } from './index.ts';

export const battle: Feature = {
  commands: {
    duel(player, number) {
      fight(player, playerSide(simulatedArg(player, number))).send();
    },

    /** Against the prison guard of a planet level. */
    guard(player, planetLv) {
      const { name, lv, monsters } =
        player.tables.map_lamp_boss.boss.get(numberArg(planetLv)) ?? refuse(MSG_ERROR_CODE.eEC_GM_ArgError);
      fight(player, monsterSide(player.tables, monsters, { name, lv })).send();
    },
  },
};
