/** What a growth line gets in a day costs as much in the shops, in 元宝. Events sell it for less. */
export const dayPrice = 350;

/** Packs for real money are known by their price, so no two of a kind cost the same. In yuan. */
export const packPrices = [6, 30, 98] as const;
export const bagPrice = 12;

/** Each card for real money makes the hero's own attributes larger by this share, and brings a chest of red gear a day. */
export const cardGain = 0.1;

/** What each fund costs: 元宝, or yuan where the settings say so. Each VIP level opens one more. */
export const funds = [
  { type: 1, price: 300 },
  { type: 2, price: 600 },
  { type: 3, price: 900 },
] as const;
