import type { Context } from '../../common/canvas';
import { INK, mix } from '../../common/colours';
import { blend, gradient, type Place, strokeLine } from '../../common/shapes';
import type { Layer } from '../Layer';
import type { Hero } from './Hero';
import { onBody } from './Hero';

/** A cape from the shoulders down the back, which trails behind a moving figure. */
export class Cape implements Layer {
  readonly depth: number;
  private readonly neck: Place;
  private readonly width: number;
  private readonly blown: number;

  constructor(
    private readonly hero: Hero,
    private readonly colours: readonly [light: string, deep: string],
  ) {
    const { view, pose, build } = hero;
    const back = onBody(hero, [0, -9, 64]);
    this.neck = back;
    this.depth = view.fromBehind ? 20 : -30;
    this.width = blend(10, 23, Math.abs(view.cosine)) * build.breadth * (build.chest ?? 1);
    this.blown = -view.sine * (pose.drag * 26 + 8) + pose.sway * 4;
  }

  paint(context: Context): void {
    const { neck, width, blown, hero } = this;
    const [light, deep] = this.colours;
    const end = neck.y + 60 - hero.pose.drag * 10;
    context.beginPath();
    context.moveTo(neck.x - width * 0.6, neck.y);
    context.bezierCurveTo(
      neck.x - width * 1.1,
      neck.y + 18,
      neck.x - width * 1.2 + blown * 0.6,
      neck.y + 40,
      neck.x - width * 1.25 + blown,
      end,
    );
    for (const [across, down] of [
      [-0.8, -6],
      [-0.35, 2],
      [0.1, -5],
      [0.55, 3],
      [1.25, -2],
    ] as const) {
      context.lineTo(neck.x + width * across + blown, end + down);
    }
    context.bezierCurveTo(
      neck.x + width * 1.2 + blown * 0.6,
      neck.y + 40,
      neck.x + width * 1.1,
      neck.y + 18,
      neck.x + width * 0.6,
      neck.y,
    );
    context.closePath();
    context.fillStyle = gradient(
      context,
      [neck.x - width, neck.y],
      [neck.x + width, end],
      light,
      deep,
    );
    context.fill();
    strokeLine(context, mix(deep, INK, 0.6), 1.5);
    for (const across of [-0.6, 0, 0.6]) {
      context.beginPath();
      context.moveTo(neck.x + width * across * 0.5, neck.y + 8);
      context.quadraticCurveTo(
        neck.x + width * across,
        neck.y + 34,
        neck.x + width * across * 1.2 + blown * 0.9,
        end - 8,
      );
      strokeLine(context, mix(deep, INK, 0.25), 1.3);
    }
  }
}
