// Pages that live inside a hub screen. Whoever opens such a page is redirected to its hub, which opens if it has to and
// then selects the page, so a hub never shows two pages:
//
//   { view: RechargeView, layer: 'activityLayer', detour: inWelfareHub(() => GameTool.EnableRecharge) }
import { GameTool } from '../app/GameTool.ts';
import { type ScreenEntry, type ScreenName, type ScreenParams, UIManager } from './UIManager.ts';

type Detour = NonNullable<ScreenEntry['detour']>;

/** The margins of a page inside the hub, which leave room for the hub's title above and its menu below. */
export const hubPageMargins = { left: 0, right: 0, top: 96, bottom: 164 } as const;
/** The hub of the time-limited activities also has a line of dates above its pages. */
export const timeLimitedPageMargins = { ...hubPageMargins, top: 138 } as const;

/** The page that a hub is to select next. It waits in the hub's `viewData`, which a hub that still loads has too. */
export interface PageRequest {
  status: ScreenName;
  /** What the page is opened with. */
  subViewData?: ScreenParams | null;
}

const inHub =
  (hub: 'ActivityView' | 'TimeActivityView', isOn: () => boolean, refusal: string): Detour =>
  (subViewData: ScreenParams | null | undefined, status) => {
    if (subViewData?.isOpenedByHub) return undefined;
    if (!isOn()) {
      UIManager.showToast(refusal);
      return false;
    }
    UIManager.updateAdditionData(hub, { status, subViewData } satisfies PageRequest);
    const record = UIManager.startup(hub);
    if (UIManager.has(hub)) return record || UIManager.getViewData(hub);
    UIManager.clearAdditionData(hub);
    return false;
  };

export const inWelfareHub = (isOn = () => true) => inHub('ActivityView', isOn, '该活动未开启');

export const inTimeLimitedHub = inHub('TimeActivityView', () => GameTool.EnableLimitActivity, '限时活动暂未开启');
