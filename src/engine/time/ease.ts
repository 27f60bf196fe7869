/** The share of the way that is done when a share of the time has passed. */
export type Ease = (share: number) => number;

export const linear: Ease = (share) => share;
export const quadIn: Ease = (share) => share ** 2;
export const quartIn: Ease = (share) => share ** 4;
export const sineOut: Ease = (share) => Math.sin((share * Math.PI) / 2);
