/** An easing function: converts the elapsed share of an animation's time to the finished share of its change. */
export type Ease = (share: number) => number;

export const linear: Ease = (share) => share;
export const quadIn: Ease = (share) => share ** 2;
export const quartIn: Ease = (share) => share ** 4;
export const sineOut: Ease = (share) => Math.sin((share * Math.PI) / 2);
