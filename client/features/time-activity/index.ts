// The time-limited activities and their hub. The flash sale's page belongs to the shops.

import type { Feature } from '../../app/feature.ts';
import { inTimeLimitedHub } from '../../ui/hubs.ts';
import { ContinuityRechargeView, ContinuityRechargeViewMediator } from './ContinuityRechargeView.ts';
import { commands } from './commands.ts';
import { FightingTestView, FightingTestViewMediator } from './FightingTestView.ts';
import {
  AddConsumeView,
  AddConsumeViewMediator,
  AddRechargeView,
  AddRechargeViewMediator,
  DailyConsumeView,
  DailyConsumeViewMediator,
  VitalityRebateView,
  VitalityRebateViewMediator,
} from './RebateView.ts';
import { TimeActivityProxy } from './TimeActivityProxy.ts';
import { TimeActivityView, TimeActivityViewMediator } from './TimeActivityView.ts';
import { TimeDropProxy } from './TimeDropProxy.ts';

/**
 * The layer is the one that `TimeActivityView` names as its `host`, so the two strings must stay
 * the same for the pages to appear inside the hub. The spread stands last in each entry, so its
 * settings would win over equal ones written before it.
 */
const hubPage = { layer: 'timeactivityLayer', effect: 'static', detour: inTimeLimitedHub } as const;

/**
 * A view in the hub's menu needs its screen registered, here or, for the flash sale, with the
 * shops. `TimeActivityProxy` has to be among the proxies, because every handler in `commands`
 * writes its records through it.
 */
export const timeActivity: Feature = {
  screens: [
    { view: TimeActivityView, mediator: TimeActivityViewMediator, effect: 'static', isFullScreen: true },
    { view: ContinuityRechargeView, mediator: ContinuityRechargeViewMediator, ...hubPage },
    { view: FightingTestView, mediator: FightingTestViewMediator, sound: true, ...hubPage },
    { view: AddRechargeView, mediator: AddRechargeViewMediator, ...hubPage },
    { view: VitalityRebateView, mediator: VitalityRebateViewMediator, sound: true, ...hubPage },
    { view: DailyConsumeView, mediator: DailyConsumeViewMediator, ...hubPage },
    { view: AddConsumeView, mediator: AddConsumeViewMediator, ...hubPage },
  ],
  proxies: [TimeActivityProxy, TimeDropProxy],
  commands,
};
