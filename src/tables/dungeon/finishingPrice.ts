const MINUTE = 60_000;

/** What it costs to have an errand done at once: whole minutes count. */
export const finishingPrice = (left: number, minutePrice: number): number =>
  Math.trunc(Math.floor(left / MINUTE) * minutePrice);
