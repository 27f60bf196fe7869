/*
 * Paints a club upright around the origin, with its thick end at negative y and its grip at
 * positive y. Thorns come first, so the trunk covers their bases; iron bands and the wrapping of
 * the grip follow on top. The paint function is handed to `DrawnWeapon` together with the weapon's
 * settings.
 */
import type { Context } from '../../common/canvas';
import { INK } from '../../common/colours';
import { disc, gradient, strokeLine, trace } from '../../common/shapes';
import { DrawnWeapon } from '../hero/DrawnWeapon';

const points = (places: readonly (readonly [x: number, y: number])[]) =>
  places.map(([x, y]) => ({ x, y }));

/** A tree trunk with iron thorns. */
export const club = new DrawnWeapon(paintClub, '#ffb45a', 46, 66);

function paintClub(context: Context): void {
  const thorns = [
    [-17, -44, -31, -52],
    [-16, -22, -30, -26],
    [17, -36, 31, -42],
    [15, -14, 28, -16],
    [-4, -62, -8, -78],
    [9, -60, 16, -75],
  ] as const;
  for (const [x, y, tipX, tipY] of thorns) {
    // Swapping the two distances gives a direction across the thorn, so its base is square to its
    // length. The first thorn gets 2.72 and -4.76, which puts its base corners at (-19.72, -39.24)
    // and (-14.28, -48.76).
    const [wide, high] = [y - tipY, tipX - x].map((way) => way * 0.34);
    trace(
      context,
      points([
        [x - wide!, y - high!],
        [tipX, tipY],
        [x + wide!, y + high!],
      ]),
    );
    context.fillStyle = '#dfe6f4';
    context.fill();
    strokeLine(context, INK, 2.4);
  }
  context.beginPath();
  context.moveTo(-6, 62);
  context.bezierCurveTo(-7, 20, -19, 4, -20, -40);
  context.bezierCurveTo(-20, -70, 20, -72, 21, -38);
  context.bezierCurveTo(20, 2, 7, 22, 6, 62);
  context.closePath();
  context.fillStyle = gradient(context, [-20, 0], [21, 0], '#d99a5a', '#9a5f34', '#5a3020');
  context.fill();
  strokeLine(context, INK, 3);
  for (const y of [-44, -18]) {
    trace(
      context,
      points([
        [-19, y],
        [19, y + 3],
      ]),
      false,
    );
    // The wider dark stroke leaves an edge of 1.5 on both sides of the band.
    strokeLine(context, INK, 9);
    strokeLine(context, '#8a94b0', 6);
    for (const x of [-11, 0, 11]) disc(context, { x, y: y + 1.4 }, 2, '#eef2ff');
  }
  for (const y of [30, 38, 46, 54]) {
    trace(
      context,
      points([
        [-7, y],
        [7, y - 4],
      ]),
      false,
    );
    strokeLine(context, '#f0dcb0', 4.4);
  }
}
