// Vitality: its regeneration, its purchase and the daily banquets.
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { inWelfareHub } from '../../ui/hubs.ts';
import { EverydayGetPowerProxy } from './EverydayGetPowerProxy.ts';
import { GetPowerView, GetPowerViewMediator } from './GetPowerView.ts';
import { VitalityLessView, VitalityLessViewMediator } from './VitalityLessView.ts';
import { VitalityProxy } from './VitalityProxy.ts';

export const vitality: Feature = {
  screens: [
    { view: VitalityLessView, mediator: VitalityLessViewMediator, sound: true },
    {
      view: GetPowerView,
      mediator: GetPowerViewMediator,
      layer: 'activityLayer',
      effect: 'static',
      sound: true,
      resources: ['res/scenebg/yanhui.jpg'],
      detour: inWelfareHub(),
    },
  ],
  proxies: [VitalityProxy, EverydayGetPowerProxy],
  commands: {
    SECOND_LOOP: () => GameData.VitalityProxy.checkVitality(),
    s2c_buy_vitality_response({ err_code }) {
      if (!err_code) GameData.VitalityProxy.bought();
    },
    s2c_everyday_vitality_data_notify({ last_get_time = 0 }) {
      GameData.EverydayGetPowerProxy.dailyVitalityGetTime = last_get_time;
    },
    s2c_everyday_vitality_get_response({ err_code }) {
      if (!err_code) GameData.EverydayGetPowerProxy.claimed();
    },
  },
};
