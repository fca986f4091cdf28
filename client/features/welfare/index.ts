// Reasons to come back every day: the welfare hub, sign-in, level gifts, tasks, quests, targets and the fortune cat.
import type { Feature } from '../../app/feature.ts';
import { inWelfareHub } from '../../ui/hubs.ts';
import { getUIEffectSkeleton } from '../../ui/res/paths.ts';
import { ActivityProxy } from './ActivityProxy.ts';
import { ActivityView } from './ActivityView.ts';
import { commands } from './commands.ts';
import { DailyView } from './DailyView.ts';
import { FortuneProxy } from './FortuneProxy.ts';
import { FortuneView, FortuneViewMediator } from './FortuneView.ts';
import { LevelGiftProxy } from './LevelGiftProxy.ts';
import { LevelGiftView, LevelGiftViewMediator } from './LevelGiftView.ts';
import { MainTaskProxy } from './MainTaskProxy.ts';
import { ServerOpenTargetProxy } from './ServerOpenTargetProxy.ts';
import { ServerOpenTargetView, ServerOpenTargetViewMediator } from './ServerOpenTargetView.ts';
import { SignInProxy } from './SignInProxy.ts';
import { SignInView, SignInViewMediator } from './SignInView.ts';
import { TaskProxy } from './TaskProxy.ts';
import { TaskView, TaskViewMediator } from './TaskView.ts';

/**
 * What the pages inside the welfare hub share. It is spread last in their entries, so its values
 * would win over the same keys written before it. The const assertion keeps the strings as literal
 * types, which a plain object would widen to string.
 */
const hubPage = { layer: 'activityLayer', effect: 'static', detour: inWelfareHub() } as const;

/**
 * Ties the feature together for the app. The handlers in commands reach their proxies through
 * GameData, so a proxy they use has to be in the list here. A screen that must redraw on messages
 * needs its mediator beside its view; ActivityView and DailyView are entered without one. The
 * tasks have a layer of their own, dailyShowLayer, and not that of the welfare pages.
 */
export const welfare: Feature = {
  screens: [
    { view: ActivityView, effect: 'static', isFullScreen: true, resources: ['res/atlas/res/mainactivitymenu.atlas'] },
    { view: SignInView, mediator: SignInViewMediator, sound: true, ...hubPage },
    { view: LevelGiftView, mediator: LevelGiftViewMediator, ...hubPage },
    { view: DailyView, sound: true },
    { view: TaskView, mediator: TaskViewMediator, layer: 'dailyShowLayer', effect: 'static', ignoreViewEvent: true },
    { view: ServerOpenTargetView, mediator: ServerOpenTargetViewMediator, effect: 'static', isFullScreen: true },
    { view: FortuneView, mediator: FortuneViewMediator, sound: true, resources: [getUIEffectSkeleton('1023')] },
  ],
  proxies: [ActivityProxy, SignInProxy, LevelGiftProxy, FortuneProxy, TaskProxy, MainTaskProxy, ServerOpenTargetProxy],
  commands,
};
