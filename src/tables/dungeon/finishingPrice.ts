const MINUTE = 60_000;

/** Returns the price of finishing an errand at once. `left` is in milliseconds and rounded to whole minutes. */
export const finishingPrice = (left: number, minutePrice: number): number =>
  Math.trunc(Math.floor(left / MINUTE) * minutePrice);
