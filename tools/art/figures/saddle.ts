/** Height of a mount's back above the rider's position on the map, in pixels. */
export const SEAT = 10;

/** Returns how far mount and rider are above their usual height during a jump, in pixels. */
export const bob = (phase: number): number => 4.5 * Math.sin(phase);
