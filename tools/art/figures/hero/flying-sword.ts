/*
 * Paints a sword lying level at a given height, from outline points given as side and forward
 * distances and projected through the view. The glow goes first, the two facets, ridge and outline
 * cover its middle, and the hilt comes last, so that the crossguard hides the base of the blade.
 */
import type { Context } from '../../common/canvas';
import { INK, mix } from '../../common/colours';
import { strokeLine, trace, withGlow } from '../../common/shapes';
import type { Point, View } from '../View';

export interface SwordColours {
  glow: string;
  trim: string;
  grip: string;
}

/** A broad sword that lies flat in the air, its tip ahead; one stands on it to fly. */
export function paintFlyingSword(
  context: Context,
  view: View,
  height: number,
  { glow, trim, grip }: SwordColours,
  size = 1,
): void {
  // The size scales the sword around its origin without changing the height at which it floats.
  const at = ([side, forward]: [number, number]) =>
    view.project([side * size, forward * size, height] satisfies Point, 0.55);
  const blade = [
    [0, 64],
    [7, 50],
    [8.5, 30],
    [8, -26],
    [-8, -26],
    [-8.5, 30],
    [-7, 50],
  ].map((place) => at(place as [number, number]));

  trace(context, blade);
  context.fillStyle = glow;
  // The second fill strengthens the halo.
  withGlow(context, glow, 9, () => {
    context.fill();
    context.fill();
  });

  // Two facets that meet in a ridge.
  const ridge = [at([0, 64]), at([0, -26])];
  trace(context, blade);
  context.fillStyle = mix(glow, '#ffffff', 0.75);
  context.fill();
  // The first four points run down one edge from the tip; the rear end of the ridge closes them
  // into the darker half.
  trace(context, [...blade.slice(0, 4), ridge[1]!]);
  context.fillStyle = mix(glow, '#3a78c8', 0.3);
  context.fill();
  trace(context, ridge, false);
  strokeLine(context, '#ffffff', 1.2 * size);
  trace(context, blade);
  strokeLine(context, mix(glow, INK, 0.7), 1.6 * size);

  trace(context, [at([0, -28]), at([0, -44])], false);
  strokeLine(context, INK, 6.4 * size);
  strokeLine(context, grip, 3.6 * size);
  trace(context, [at([-14, -26]), at([14, -26])], false);
  strokeLine(context, INK, 6.6 * size);
  strokeLine(context, trim, 3.8 * size);
}
