// Vitality: its regeneration and its purchase.
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { VitalityProxy } from './VitalityProxy.ts';

export const vitality: Feature = {
  proxies: [VitalityProxy],
  commands: {
    SECOND_LOOP: () => GameData.VitalityProxy.checkVitality(),
    s2c_buy_vitality_response({ err_code }) {
      if (!err_code) GameData.VitalityProxy.bought();
    },
  },
};
