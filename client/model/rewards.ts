// How the popups that show rewards are opened.
import type { Callback } from '../engine/core/handler.ts';

/** The headline over the items. */
export const GetItemType = {
  gold: 1,
  /** They come in place of a hero who is here already. */
  change: 2,
  /** The name of a gift. */
  item: 3,
} as const;
export type GetItemType = (typeof GetItemType)[keyof typeof GetItemType];

/** A popup other than the usual one. */
export const ShowItemType = { LimitDraw: 1 } as const;
export type ShowItemType = (typeof ShowItemType)[keyof typeof ShowItemType];

export interface RewardParams {
  type?: GetItemType;
  gold?: number;
  giftID?: number;
  showItemType?: ShowItemType;
  closeHandler?: Callback | null;
}

declare module '../ui/UIManager.ts' {
  interface Screens {
    GetItemView: RewardParams;
    LimitDrawRewardView: RewardParams;
    /** The entrance of a new hero. With `isDrawn` follows what came in place of heroes who are here already. */
    ShowHeroView: RewardParams & { id: number; isDrawn?: boolean };
  }
}
