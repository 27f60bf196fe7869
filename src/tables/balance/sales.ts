/** Shop price, in 元宝, of the material that a hero gets in a day for one kind of upgrade. Events sell it for less. */
export const dayPrice = 350;

/** Prices of packs in yuan. Each pack is identified by its price, so no two of a kind cost the same. */
export const packPrices = [6, 30, 98] as const;
export const bagPrice = 12;

/**
 * Share by which each privilege card increases the hero's own attributes. Cards also give a chest of red gear a day.
 */
export const cardGain = 0.1;

/** Prices of the funds in 元宝, or in yuan where the settings say so. Each VIP level unlocks one more. */
export const funds = [
  { type: 1, price: 300 },
  { type: 2, price: 600 },
  { type: 3, price: 900 },
] as const;
