/** Converts the elapsed share of the time to the finished share of the change. */
export type Ease = (share: number) => number;

export const linear: Ease = (share) => share;
export const quadIn: Ease = (share) => share ** 2;
export const quartIn: Ease = (share) => share ** 4;
export const sineOut: Ease = (share) => Math.sin((share * Math.PI) / 2);
