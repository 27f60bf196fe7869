/*
 * Builds one layer of overlapping plates per shoulder, placed on the body in the hero's own space
 * and painted as shaded ovals with a trimmed lower rim. A broader chest moves the plates out in
 * full proportion, but enlarges them by its square root.
 */
import { INK, mix } from '../../common/colours';
import { gradient, oval, strokeLine } from '../../common/shapes';
import type { Layer } from '../Layer';
import { type Hero, onBody } from './Hero';

/** Returns three plates of armour for each shoulder. The lowest ones are farthest out. */
export function shoulderPlates(hero: Hero, [light, deep]: readonly [string, string]): Layer[] {
  const { build, look } = hero;
  const chest = build.chest ?? 1;
  return [-1, 1].map((side) => {
    const plates = [0, 1, 2].map((plate) =>
      onBody(hero, [side * (11 + plate * 3.4) * chest, 0, 65 - plate * 5.4]),
    );
    // The top plate decides for the whole shoulder whether it goes in front or behind.
    const depth = plates[0]!.depth;
    return {
      depth: depth + (depth >= -4 ? 19 : -3),
      paint(context) {
        // Painted from the lowest plate up, so that each plate overlaps the one below it.
        for (const [index, { x, y }] of [...plates.entries()].reverse()) {
          const [across, down] = [(9.4 - index) * chest ** 0.5, (6 - index * 0.4) * chest ** 0.5];
          const turn = side * 0.5 * hero.view.cosine;
          const shades = gradient(context, [x - 6, y - 6], [x + 7, y + 6], light, deep);
          oval(context, { x, y }, across, down, shades, turn);
          strokeLine(context, mix(deep, INK, 0.6), 1.4);
          context.beginPath();
          context.ellipse(x, y + 1, across * 0.8, down * 0.7, turn, 0.3, Math.PI - 0.3);
          strokeLine(context, look.trim, 1.5);
        }
      },
    };
  });
}
