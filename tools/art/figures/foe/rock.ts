/*
 * Works out an uneven outline of eight corners round a point in the picture, then gives
 * `model.add` a function that paints it. The painting goes from a base gradient to light and dark
 * facets, and ends with the outline.
 */
import { fade, INK, mix } from '../../common/colours';
import { gradient, strokeLine, trace } from '../../common/shapes';
import { between, seededRandom } from '../../random';
import type { Point } from '../View';
import type { Model, Shades } from './Model';

/** Adds a rock with clear facets, of which the upper left ones are bright. */
export function addRock(
  model: Model,
  middle: Point,
  [wide, long, high]: Point,
  shades: Shades,
  near = 0,
): void {
  const { sine, cosine } = model.view;
  const { x, y, depth } = model.at(middle);
  // Seen with a sine of 0 the rock is `wide` across, and with a cosine of 0 it is `long` across.
  const width = Math.hypot(wide * cosine, long * sine);
  const height = Math.hypot(high, long * 0.3);
  // A fixed seed, so that the rock looks the same in each picture.
  const random = seededRandom(Math.round(wide * 31 + high * 7 + long));
  // The seed depends on size alone, so rocks of equal size share an outline. Each corner draws its
  // angle before its reach; swapping the two would reshape the rocks.
  const corners = Array.from({ length: 8 }, (_, corner) => {
    const angle = (corner / 8) * 2 * Math.PI + between(random, -0.16, 0.16);
    const reach = between(random, 0.96, 1.12);
    return { x: x + Math.cos(angle) * width * reach, y: y + Math.sin(angle) * height * reach };
  });
  model.add(depth + near, (context) => {
    trace(context, corners);
    context.fillStyle = gradient(
      context,
      [x - width, y - height],
      [x + width * 0.6, y + height],
      ...shades,
    );
    context.fill();
    context.save();
    // The clip holds the facets inside the outline, and `restore` must lift it before the last
    // stroke, or the outer half of that line would be cut off.
    context.clip();
    const top = { x: x - width * 0.2, y: y - height * 0.3 };
    for (const [index, corner] of corners.entries()) {
      const next = corners[(index + 1) % corners.length]!;
      // Positive when the facet's middle lies up and to the left of `top`. Half a width to the
      // left at the same height gives 0.5, hence a bright tint of 0.225.
      const light =
        (top.x - (corner.x + next.x) / 2) / width + (top.y - (corner.y + next.y) / 2) / height;
      trace(context, [top, corner, next]);
      context.fillStyle =
        light > 0 ? fade(shades[0], light * 0.45) : fade(shades[2], -light * 0.42);
      context.fill();
    }
    context.restore();
    trace(context, corners);
    strokeLine(context, mix(shades[2], INK, 0.6), 1.5);
  });
}
