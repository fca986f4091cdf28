// The four limited shops: the flash sale and the exchange, each in two schedule types.
import { activityShop, TimeActivityID, TimeActivityType } from '../enums/time-activity.ts';

export type ShopActivityID = keyof typeof activityShop;

/** The `shop_type` of an activity. Every schedule type but `background` counts as `Days`. */
export const globalShopType = (id: ShopActivityID, type: number): number =>
  activityShop[id][type === TimeActivityType.background ? TimeActivityType.background : TimeActivityType.Days];

/** The activity behind each shop, by `shop_type`. */
export const globalShops = ([TimeActivityID.LimitShop, TimeActivityID.TimeLimitBuy] as const).flatMap(id =>
  [TimeActivityType.Days, TimeActivityType.background].map(type => ({ id, type, shopType: globalShopType(id, type) })),
);

/** The token of an exchange's run. The first week has the first token, and the recurring runs go on from the second. */
export function exchangeToken(tokens: readonly { id: number }[], run: { type: number; index: number }): number {
  const turn = run.type === TimeActivityType.Days ? 0 : run.index + 1;
  return tokens[turn % tokens.length]!.id;
}

/** Goods without a limit always have one purchase left. */
export const purchasesLeft = (limit: number, bought: number): number => (limit === 0 ? 1 : limit - bought);
