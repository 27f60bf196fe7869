import type { Context } from '../../common/canvas';
import { fade, INK, mix } from '../../common/colours';
import { gradient, type Place, strokeLine, trace, withGlow } from '../../common/shapes';
import type { Layer } from '../Layer';
import { type Hero, onBody } from './Hero';

/** Ornament behind a hero's back: a ring of light around the head, or wings on the shoulders. */
export class BackPiece implements Layer {
  readonly depth: number;

  constructor(
    private readonly hero: Hero,
    private readonly kind: 'halo' | 'wings',
  ) {
    this.depth = hero.view.fromBehind ? 44 : -34;
  }

  paint(context: Context): void {
    if (this.kind === 'halo') this.paintHalo(context);
    else for (const side of [-1, 1]) this.paintWing(context, side);
  }

  private paintHalo(context: Context): void {
    const { look } = this.hero;
    const { x, y } = onBody(this.hero, [0, -12, 88]);
    const [ring, rays] = [35, 12];
    withGlow(context, look.trim, 4, () => {
      for (let ray = 0; ray < rays; ray++) {
        const angle = (ray * 2 * Math.PI) / rays;
        const at = (turn: number, far: number): Place => ({
          x: x + Math.sin(angle + turn) * far,
          y: y - Math.cos(angle + turn) * far,
        });
        trace(context, [at(-0.13, ring), at(0, ring + (ray % 2 ? 8 : 16)), at(0.13, ring)]);
        context.fillStyle = look.trim;
        context.fill();
        strokeLine(context, '#b9791f', 1);
      }
    });
    context.beginPath();
    context.arc(x, y, ring, 0, 2 * Math.PI);
    if (!this.hero.view.fromBehind) {
      context.fillStyle = fade(look.robe[0], 0.45);
      context.fill();
    }
    strokeLine(context, mix('#b9791f', INK, 0.4), 6.5);
    strokeLine(context, look.trim, 4);
  }

  /** Paints a wing with three rows of feathers, the longest on top. */
  private paintWing(context: Context, side: number): void {
    const { look, view, pose } = this.hero;
    const root = onBody(this.hero, [side * 9, -9, 62]);
    const spread = side * (0.62 + 0.38 * Math.abs(view.cosine));
    const beat = pose.sway * 2;
    const [light, base, deep] = look.robe;
    const at = (out: number, up: number): Place => ({
      x: root.x + out * spread - view.sine * 8,
      y: root.y - up - (beat * out) / 40,
    });
    for (const [size, shades] of [
      [1, [light, base, deep]],
      [0.7, ['#ffffff', light, base]],
      [0.42, ['#ffffff', look.gem, base]],
    ] as const) {
      const feathers = [
        [0, -4],
        [10, 20],
        [30, 40],
        [54, 46],
        [46, 32],
        [54, 28],
        [44, 17],
        [49, 10],
        [37, 4],
        [39, -5],
        [20, -10],
      ].map(([out, up]) => at(out! * size, up! * size));
      trace(context, feathers);
      context.fillStyle = gradient(
        context,
        [root.x, root.y - 46 * size],
        [root.x + 40 * spread * size, root.y + 8],
        ...shades,
      );
      context.fill();
      strokeLine(context, mix(deep, INK, 0.5), 1.4);
    }
  }
}
