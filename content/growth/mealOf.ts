/**
 * Returns the amount of food for one feeding of a companion. Two feedings make a level, so that the player sees
 * progress.
 */
export const mealOf = (priceOfLevel: number): number => Math.ceil(priceOfLevel / 2);
