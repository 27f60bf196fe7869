/** What something costs, as the tables of goods and encounters say it. */
export const MoneyKind = { COINS: 1, DIAMONDS: 2 } as const;
