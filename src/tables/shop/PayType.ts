/** Kinds of goods for real money, as in orders and in the operator's ids. */
export const PayType = {
  TOP_UP: 1,
  CARD: 2,
  FUND: 3,
  FIRST_TOP_UP: 4,
  VALUE_PACK: 5,
  PAID_BAG: 6,
  FESTIVAL_CARD: 7,
} as const;

/** Operator's id of the festival's card, which doubles rewards. The same for every festival. */
export const FESTIVAL_CARD_ID = 23;

/** Number of 元宝 for one yuan. */
export const DIAMONDS_PER_YUAN = 10;
