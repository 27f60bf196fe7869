/** What each missing piece of food costs when the player has it bought with the meal, in ingots. */
export const MISSING_PRICE = 5;
