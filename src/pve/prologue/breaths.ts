import type { Sway } from '#engine/display/SwayingPicture';

const calm = { period: 2600 };
const angry = { period: 2000 };

/**
 * Parts of the three painted pictures that sway gently. The last picture has none, because its fighters are drawn
 * separately.
 */
export const breaths: readonly (readonly Sway[])[] = [
  [
    // First picture: the hero's hair, and the fox.
    { x: 192, y: 610, halfWidth: 90, halfHeight: 110, rim: 110, dx: 3, dy: -7, ...calm },
    { x: 105, y: 750, halfWidth: 16, halfHeight: 60, rim: 50, dx: -11, dy: 0, lag: 0.2, ...calm },
    { x: 475, y: 770, halfWidth: 100, halfHeight: 80, rim: 42, dx: 0, dy: -13, period: 1500 },
  ],
  [
    // Second picture: the demon with its sword, and both ends of its cape.
    { x: 300, y: 600, halfWidth: 150, halfHeight: 130, rim: 150, dx: 0, dy: -10, ...angry },
    { x: 90, y: 530, halfWidth: 50, halfHeight: 50, rim: 70, dx: -10, dy: -12, ...angry },
    { x: 185, y: 860, halfWidth: 20, halfHeight: 30, rim: 60, dx: -13, dy: -3, lag: 0.2, ...angry },
    { x: 460, y: 850, halfWidth: 20, halfHeight: 30, rim: 60, dx: 13, dy: -3, lag: 0.2, ...angry },
  ],
  [],
];
