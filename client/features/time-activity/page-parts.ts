// What the pages of the rebates and the contest share: a header scene above a list of tiers, and the way to its table.
// A page keeps no copy of its record, so after a new sync it draws the new one.
import type { TimeActivityID, TimeActivityType } from '../../../common/enums/time-activity.ts';
import { RewardStatus } from '../../../common/enums/welfare.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { board, onColor } from '../../ui/common/styles.ts';
import { UIManager } from '../../ui/UIManager.ts';
import type { TimeActivityInfo } from './TimeActivityInfo.ts';

export interface ActivityPageParams {
  /** Which run of the activity to show. The hub fills it in when the opener leaves it out. */
  type?: TimeActivityType;
}

export const activityOf = (id: TimeActivityID, { type = 0 }: ActivityPageParams): TimeActivityInfo | undefined =>
  GameData.TimeActivityProxy.getActivity(id, type);

/** Asks for the tiers unless the record has them. */
export function requestMissingTable(activity: TimeActivityInfo | undefined): void {
  if (activity && !activity.table && SocketManager.hasLogin) activity.requestTable();
}

/** Returns whether an activity is running, and tells the player if it is not. */
export function checkRunning(activity: TimeActivityInfo | undefined): activity is TimeActivityInfo {
  const isRunning = !!activity?.baseData.isAvailable;
  if (!isRunning) UIManager.showToast('该活动已结束');
  return isRunning;
}

/** What follows a tier's requirement in its row. */
export function stateText(status: RewardStatus, progress: number, total: number): string {
  if (status === RewardStatus.MISS) return `（${progress}／${total}）`;
  return status === RewardStatus.RECEIVE ? '（可领取）' : '（已完成）';
}

export const yuan = (fen: number): number => fen / 100;

/** The scene at the top of a page, with the page's title and a dark pill for one line of text. */
export const header = (scene: string, title: string, line = '') =>
  image(
    { skin: `res/timeactivity/${scene}.png`, centerX: 0, top: 0 },
    {
      lab_title: label({ text: title, ...onColor(52), color: '#ffe45c', x: 44, y: 52 }),
      img_pill: image(
        { skin: 'res/timeactivity/pill.png', sizeGrid: '0,24,0,24', width: 340, x: 36, y: 136 },
        { lab_line: label({ text: line, ...onColor(26), centerX: 0, centerY: 0 }) },
      ),
    },
  );

export const boardBelow = (top: number) => image({ ...board, width: 696, centerX: 0, top, bottom: 0 });

export const tierList = (top: number) => ({ columns: 1, gap: 2, centerX: 0, top, bottom: 28 });
