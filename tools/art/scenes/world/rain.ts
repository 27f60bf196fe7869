import type { ParticleConfig } from '#engine/display/GravityParticles';

/** Movement of coins or red envelopes that fall across the whole screen, from just above its centre. */
export const rain: ParticleConfig = {
  count: 70,
  life: [1700, 200],
  x: [0, 340],
  y: [-60, 30],
  speed: [120, 100],
  spin: [0, 220],
  angle: [90, 25],
  scale: [0.85, 0.3],
};
