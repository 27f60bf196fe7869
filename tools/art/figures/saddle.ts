/** How high above its rider's place on the map the back of a mount is. */
export const SEAT = 10;

/** How far a leap has taken both up. */
export const bob = (phase: number): number => 4.5 * Math.sin(phase);
