/** What a companion eats at once: two meals make a level, so that whoever comes for one sees it grow. */
export const mealOf = (priceOfLevel: number): number => Math.ceil(priceOfLevel / 2);
