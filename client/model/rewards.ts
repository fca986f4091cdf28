// Rewards as the server sends them, and the parameters of the popups that show them.
import type { item_data } from '../../common/messages.ts';
import type { ItemInfo } from '../../common/tables.ts';
import type { Callback } from '../engine/core/handler.ts';

/** An item of a message. A field that the message leaves out is 0. */
export const itemOf = ({ id = 0, amount = 0 }: item_data = {}): ItemInfo => ({ id, amount });

/** Chooses the reward popup's headline. */
export const GetItemType = {
  gold: 1,
  /** The items are compensation for a duplicate hero. */
  change: 2,
  /** The headline is the name of the opened gift. */
  item: 3,
} as const;
export type GetItemType = (typeof GetItemType)[keyof typeof GetItemType];

/** Chooses a special reward popup instead of `GetItemView`. */
export const ShowItemType = { LimitDraw: 1 } as const;
export type ShowItemType = (typeof ShowItemType)[keyof typeof ShowItemType];

export interface RewardParams {
  type?: GetItemType;
  gold?: number;
  giftID?: number;
  showItemType?: ShowItemType;
  /** For the limited draw: the position, 1 or 2, of the hero that was drawn for. */
  heroIndex?: number;
  closeHandler?: Callback | null;
}

declare module '../ui/UIManager.ts' {
  interface Screens {
    GetItemView: RewardParams;
    LimitDrawRewardView: RewardParams;
    /** The entrance of a new hero. With `isDrawn`, the compensation for duplicate heroes follows it. */
    ShowHeroView: RewardParams & { id: number; isDrawn?: boolean };
  }
}
