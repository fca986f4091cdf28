// Pages that live inside a hub screen: asked for from elsewhere, they open the hub, which then opens them.
//
//   { view: RechargeView, layer: 'activityLayer', detour: inWelfareHub(() => GameTool.EnableRecharge) }
import { GameTool } from '../app/GameTool.ts';
import { type ScreenEntry, UIManager } from './UIManager.ts';

type Detour = NonNullable<ScreenEntry['detour']>;

/** The margins of a page inside the hub, which leave room for the hub's title above and its menu below. */
export const hubPageMargins = { left: 0, right: 0, top: 96, bottom: 164 } as const;

export const inWelfareHub =
  (isOn = () => true): Detour =>
  (subViewData, status) => {
    if (UIManager.has('ActivityView')) return undefined;
    if (!isOn()) {
      UIManager.showToast('该活动未开启');
      return false;
    }
    UIManager.updateAdditionData('ActivityView', { status });
    return UIManager.startup('ActivityView', { subViewData });
  };

/** Redirects a page to the hub of time-limited activities, passing the parameters to the hub itself. */
export const inTimeLimitedHub: Detour = (params, status) => {
  if (!GameTool.EnableLimitActivity) {
    UIManager.showToast('限时活动暂未开启');
    return false;
  }
  if (UIManager.has('TimeActivityView')) return undefined;
  UIManager.updateAdditionData('TimeActivityView', { status });
  return UIManager.startup('TimeActivityView', params);
};
