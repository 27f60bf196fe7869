/** Height of a mount's back above its rider's position on the map. */
export const SEAT = 10;

/** Returns the height of mount and rider during a jump. */
export const bob = (phase: number): number => 4.5 * Math.sin(phase);
