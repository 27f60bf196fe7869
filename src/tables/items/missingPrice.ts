/** Price in ingots of each missing piece when the player buys the rest of the material while upgrading. */
export const MISSING_PRICE = 5;
