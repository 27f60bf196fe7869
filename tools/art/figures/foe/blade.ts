/*
 * Builds a floating sword with an eye in its guard and a fan of small swords around it. Phase
 * makes it hover, and a positive strike sends the swords forward.
 */
import type { Kind } from './Foe';
import type { Shades } from './Model';
import { addSword } from './sword';

const gold: Shades = ['#fff4b8', '#e8b04a', '#8a4a30'];

/** The ghost of a broken sword. */
export const blade: Kind = {
  colour: '#6a88d0',
  height: 126,
  head: { x: 0, y: -74, radius: 26 },
  reach: [0, 40, 50],
  slashes: 1,
  build(model) {
    const { phase, strike } = model.pose;
    const up = 72 + Math.sin(phase) * 4 + Math.max(0, -strike) * 8;
    const dive = Math.max(0, strike);
    // Six smaller blades surround the broken sword like rays and move with its attack.
    for (const ray of [-2.5, -1.5, -0.5, 0.5, 1.5, 2.5]) {
      const spread = Math.PI - ray * 0.52 + Math.sin(phase + ray) * 0.05;
      // The small swords fan out around straight up (an angle of pi) at rest. As soon as the dive
      // starts they turn to almost zero, and ray * 14 then spreads them sideways.
      const angle = dive ? -ray * 0.16 : spread;
      const aside = Math.sin(angle) * 20 + dive * ray * 14;
      const rise = -Math.cos(angle) * 18 * (1 - dive);
      const place = model.beside([0, dive * 26 - 12, up], aside, rise);
      addSword(model, place, { wide: 6.5, long: 40, angle, near: -10 });
    }
    addSword(model, [0, dive * 10, up], { wide: 17, long: 64 - dive * 6, near: 2 });
    const guard = model.ball([0, 2 + dive * 10, up + 2], [25, 16, 17], gold, 8);
    // Without a hand the eye counts as central, so its lid is level instead of slanted.
    guard.eye([0, 15, 0], { size: 12, colour: '#2a6af0', lid: '#d89a3a' });
    guard.shine([-13, 0, 9], 4, 2);
    model.light([0, 8, up], 50, '#7ac8ff', 0.2 + dive * 0.35);
  },
};
