import { Bitmap } from '#engine/display/Bitmap';
import { createCanvas } from '#engine/display/canvas';
import { Texture } from '#engine/display/Texture';

const WIDTH = 96;
const HEIGHT = 40;
const MIDDLE = WIDTH / 2;
const SHADOW = 38;
const RING = 41;

/** Side of a unit. The player's own hero and its opponents have a ring of light at their feet. */
export type Side = 'own' | 'foe' | 'none';

const rings = { own: '126 255 170', foe: '255 92 76' };

/** The soft shadow at a unit's feet. All units of a side share one picture. */
export class UnitShadow extends Bitmap {
  private static readonly pictures: Partial<Record<Side, Texture>> = {};

  constructor() {
    super();
    this.x = -WIDTH / 2;
    this.y = -HEIGHT / 2;
  }

  set side(side: Side) {
    UnitShadow.pictures[side] ??= paint(side);
    this.texture = UnitShadow.pictures[side];
  }
}

function paint(side: Side): Texture {
  const canvas = createCanvas(WIDTH, HEIGHT);
  const context = canvas.getContext('2d')!;
  context.scale(1, HEIGHT / WIDTH);
  const soft = context.createRadialGradient(MIDDLE, MIDDLE, 0, MIDDLE, MIDDLE, SHADOW);
  soft.addColorStop(0, 'rgb(20 24 40 / 50%)');
  soft.addColorStop(0.6, 'rgb(20 24 40 / 35%)');
  soft.addColorStop(1, 'rgb(20 24 40 / 0%)');
  context.fillStyle = soft;
  context.fillRect(0, 0, WIDTH, WIDTH);
  if (side !== 'none') paintRing(context, rings[side]);
  return Texture.from(canvas);
}

function paintRing(context: CanvasRenderingContext2D, colour: string): void {
  for (const [width, opacity] of [
    [12, 25],
    [7, 45],
    [3.5, 100],
  ] as const) {
    context.strokeStyle = `rgb(${colour} / ${opacity}%)`;
    context.lineWidth = width;
    context.beginPath();
    context.arc(MIDDLE, MIDDLE, RING, 0, 2 * Math.PI);
    context.stroke();
  }
}
