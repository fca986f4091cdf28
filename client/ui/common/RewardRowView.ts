// One row of a list of rewards: a text, the items, and then a claim button, a "go" button or a stamp.
import { RewardStatus, TaskStatus } from '../../../common/enums/welfare.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { UIManager } from '../UIManager.ts';
import { scaleButton } from '../widgets/controls.ts';
import { GetItemRenderView } from './GetItemRenderView.ts';
import { CLAIMED_STAMP, onPaper, textButton } from './styles.ts';

export interface RewardRow {
  readonly text: string;
  /** Four fit. An item with `effect` has lights running round its frame. */
  readonly rewards: readonly (ItemInfo & { readonly effect?: number })[];
  readonly status: RewardStatus;
  readonly claim: () => unknown;
  /** The caption of the button while the reward is not reached. */
  readonly missLabel: string;
  /** What that button does. Without it the button is grey. */
  readonly go?: () => unknown;
  /** With this text and no `go`, the grey button still takes taps, and answers them with a toast. */
  readonly missToast?: string;
  /** Stands beside the reward in a row that has only one. */
  readonly caption?: { readonly text: string; readonly color: string };
  /** The row's day has not come: a mark stands in place of every button. */
  readonly isLocked?: boolean;
}

/** A copy of the list with the claimable entries first and the claimed ones last. Ties keep their order. */
export const byClaimState = <T>(entries: Iterable<T>, statusOf: (entry: T) => RewardStatus): T[] =>
  [...entries].sort((a, b) => statusOf(b) - statusOf(a));

export function rewardStatusOf(status: number): RewardStatus {
  if (status === TaskStatus.FinishNotRewarded) return RewardStatus.RECEIVE;
  return status === TaskStatus.Rewarded ? RewardStatus.ALREADY_RECEIVED : RewardStatus.MISS;
}

/** The paper card behind a row. */
export const rowCard = { skin: 'res/common/bg/huodongdi1.png', sizeGrid: '30,30,30,30' };

const itemCell = box(
  { width: 84, height: 84 },
  { box_item: view(() => GetItemRenderView, { scaleX: 0.63, scaleY: 0.63 }) },
);
const action = { width: 164, right: 22, centerY: 16 };
const stamp = { right: 44, centerY: 14 };

const RewardRowUI = layout(
  'ui.Common.RewardRowUI',
  {
    img_bg: image({ ...rowCard, fill: true }),
    lab_desc: label({ ...onPaper(26), x: 24, y: 16 }),
    list_rewards: list(itemCell, { repeatY: 1, gap: 14, x: 22, y: 54, width: 400 }),
    lab_reward: label({ ...onPaper(30), x: 124, y: 80 }),
    btn_getreward: scaleButton({ ...textButton('领 取', 'green'), ...action }),
    btn_notachieve: scaleButton({ ...textButton('', 'blue'), ...action }),
    img_rewarded: image({ skin: CLAIMED_STAMP, ...stamp }),
    img_open: image({ skin: 'res/common/icon/not-open.png', ...stamp }),
  },
  { width: 642, height: 160 },
);

export class RewardRowView extends viewOf(() => RewardRowUI) {
  show({ text, rewards, status, claim, missLabel, go, missToast, caption, isLocked = false }: RewardRow): void {
    const { btn_getreward, btn_notachieve } = this;
    this.lab_desc.text = text;
    this.list_rewards.show(rewards, ({ in: { box_item } }, { id, amount, effect }) =>
      box_item.setItem(id, amount, { isShowEffect: !!effect }),
    );
    this.lab_reward.text = caption?.text ?? '';
    if (caption) this.lab_reward.color = caption.color;
    this.img_open.visible = isLocked;
    this.img_rewarded.visible = !isLocked && status === RewardStatus.ALREADY_RECEIVED;
    btn_getreward.visible = !isLocked && status === RewardStatus.RECEIVE;
    btn_getreward.clickHandler = claim;
    btn_notachieve.visible = !isLocked && status === RewardStatus.MISS;
    btn_notachieve.label = missLabel;
    btn_notachieve.disabled = !go && !missToast;
    btn_notachieve.gray = !go;
    btn_notachieve.clickHandler = go ?? (() => missToast && UIManager.showToast(missToast));
  }
}
