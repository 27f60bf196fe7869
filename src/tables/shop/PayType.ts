/** What players buy for real money, as orders and the operator's numbers name it. */
export const PayType = {
  TOP_UP: 1,
  CARD: 2,
  FUND: 3,
  FIRST_TOP_UP: 4,
  VALUE_PACK: 5,
  PAID_BAG: 6,
  FESTIVAL_CARD: 7,
} as const;

/** The operator's number of the double card, the same for every festival. */
export const FESTIVAL_CARD_ID = 23;

/** How many 元宝 one yuan is worth. */
export const DIAMONDS_PER_YUAN = 10;
