// The formations: which hero stands on which position.

import type { BattleArrayType } from '../../../common/rules/player.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { BattleArrayProxy } from './BattleArrayProxy.ts';
import { BattleArrayView, BattleArrayViewMediator } from './BattleArrayView.ts';
import { ShowSkillView } from './ShowSkillView.ts';

export const formation: Feature = {
  proxies: [BattleArrayProxy],
  screens: [
    { view: BattleArrayView, mediator: BattleArrayViewMediator, effect: 'slide', sound: true },
    { view: ShowSkillView, effect: 'slideBottom', sound: true },
  ],
  commands: {
    s2c_player_battlearray_notify({ battlearrays }) {
      for (const { type = 0, heros } of battlearrays) {
        const heroes = new Map(heros.map(({ pos = 0, hero_id = 0 }) => [pos, hero_id]));
        GameData.BattleArrayProxy.formations.set(type as BattleArrayType, heroes);
      }
      GameData.ReminderProxy.changeValue('BATTLEARRAY');
    },
    /** The client made this change itself, so only the red dots need updating. */
    s2c_update_player_battlearray_notify: () => GameData.ReminderProxy.changeValue('BATTLEARRAY'),
  },
};
