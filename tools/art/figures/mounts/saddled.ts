import type { Context } from '../../common/canvas';
import { INK, mix } from '../../common/colours';
import { disc, gradient, oval, strokeLine, trace } from '../../common/shapes';
import { BeastBody } from '../beast/BeastBody';
import type { BeastLook } from '../beast/BeastLook';
import { gallop } from '../beast/beastPose';
import { type Layer, paintLayers } from '../Layer';
import type { View } from '../View';
import type { MountPainter } from './Mount';

export interface Saddle {
  cloth: readonly [light: string, deep: string];
  trim: string;
}

/** Scale of an animal that carries a hero, relative to a wild one. */
const SIZE = 1.45;
/** Parts of the animal with more than this depth, such as its head or tail, are painted in front of the rider. */
const BEFORE_RIDER = 16;

/** Makes a four-legged animal a mount, which runs on clouds and has a saddle cloth. */
export function saddled(look: BeastLook, saddle: Saddle): MountPainter {
  const { legs, girth } = look.body;
  const back = legs + girth * 1.32;
  const running = (view: View, phase: number): Layer[] => {
    const pose = gallop(phase);
    // Lower the head when the animal faces the viewer, because it would otherwise hide the rider.
    const low = Math.max(0, view.cosine) * 7;
    return new BeastBody(view, look, { ...pose, nod: pose.nod + low }).layers();
  };
  const paintLarge = (context: Context, layers: Layer[]) => {
    context.save();
    context.scale(SIZE, SIZE);
    context.translate(0, back);
    paintLayers(context, layers);
    context.restore();
  };
  return {
    paint(context, view, phase) {
      paintLarge(context, [...running(view, phase), cloth(view, look, saddle)]);
    },
    paintFront(context, view, phase) {
      paintLarge(
        context,
        running(view, phase).filter(({ depth }) => depth > BEFORE_RIDER),
      );
    },
    glow(context, view, phase) {
      if (look.blaze) return;
      for (const [side, forward] of [
        [-9, 17],
        [9, 17],
        [-9, -17],
        [9, -17],
      ] as const) {
        const { x, y } = view.project([side, forward, 0], 0.42);
        const size = 9 + Math.sin(phase + forward + side) * 2;
        paintPuff(context, x * SIZE, (y + back) * SIZE, size * SIZE);
      }
    },
  };
}

function paintPuff(context: Context, x: number, y: number, size: number): void {
  const light = context.createRadialGradient(x, y, 0, x, y, size);
  light.addColorStop(0, 'rgba(255,255,255,.85)');
  light.addColorStop(1, 'rgba(220,235,255,0)');
  disc(context, { x, y }, size, light);
}

/** Returns the saddle cloth over the back, which hangs down at both sides. */
function cloth(view: View, { body }: BeastLook, { cloth: [light, deep], trim }: Saddle): Layer {
  const { legs, girth } = body;
  const at = (side: number, forward: number, up: number) =>
    view.project([side * girth, forward, legs + up * girth], 0.42);
  const edge = (forward: number) => [
    at(-1.08, forward, 0.35),
    at(-0.95, forward, 0.95),
    at(0, forward, 1.32),
    at(0.95, forward, 0.95),
    at(1.08, forward, 0.35),
  ];
  return {
    depth: 8,
    paint(context) {
      const rim = [...edge(-9), ...edge(9).reverse()];
      trace(context, rim);
      const { y } = at(0, 0, 1.3);
      context.fillStyle = gradient(context, [-12, y], [12, y + 16], light, deep);
      context.fill();
      strokeLine(context, mix(deep, INK, 0.6), 2.6);
      strokeLine(context, trim, 1.6);
      const seat = at(0, 0, 1.42);
      oval(context, seat, 8, 3.6, mix(deep, INK, 0.5));
      oval(context, { x: seat.x, y: seat.y - 1 }, 6.6, 2.5, trim);
    },
  };
}
