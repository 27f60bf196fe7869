import type { Context } from '../../common/canvas';
import { fade } from '../../common/colours';
import { line, type Point } from '../../maps/shapes';
import { between, type Random } from '../../random';

/** Paints a flash of lightning between two points, with a few branches. */
export function paintBolt(
  context: Context,
  random: Random,
  from: Point,
  to: Point,
  width: number,
  colour: string,
): void {
  const steps = 9;
  const way = Array.from({ length: steps + 1 }, (_, step): Point => {
    const share = step / steps;
    const stray = step === 0 || step === steps ? 0 : between(random, -1, 1) * width * 4;
    return [from[0] + (to[0] - from[0]) * share + stray, from[1] + (to[1] - from[1]) * share];
  });
  context.lineJoin = 'round';
  context.lineCap = 'round';
  for (const [paint, thickness] of [
    [fade(colour, 0.22), width * 5],
    [fade(colour, 0.7), width * 2],
    ['#ffffff', width * 0.8],
  ] as const) {
    context.strokeStyle = paint;
    context.lineWidth = thickness;
    line(context, ...way);
  }
  if (width < 3) return;
  for (const step of [3, 5, 7]) {
    const [x, y] = way[step]!;
    paintBolt(
      context,
      random,
      [x, y],
      [x + between(random, -130, 130), y + between(random, 70, 150)],
      width * 0.42,
      colour,
    );
  }
}
