/** From 0 to 10. */
export const VIP_LEVELS = Array.from({ length: 11 }, (_, vip) => vip);

/** Turns the prices that each VIP level adds into table rows, one for each purchase of the day. */
export const pricesByVip = (prices: readonly number[][]) =>
  prices.flatMap((own, vip) => own.map(emoney => ({ vip, emoney })));
