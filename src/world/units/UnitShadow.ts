import { Bitmap } from '#engine/Bitmap';
import { createCanvas } from '#engine/canvas';
import { Texture } from '#engine/Texture';

const WIDTH = 76;
const HEIGHT = 30;

/** The soft shadow at a unit's feet. All units share one picture. */
export class UnitShadow extends Bitmap {
  private static picture: Texture | undefined;

  constructor() {
    UnitShadow.picture ??= paint();
    super(UnitShadow.picture);
    this.x = -WIDTH / 2;
    this.y = -HEIGHT / 2;
  }
}

function paint(): Texture {
  const canvas = createCanvas(WIDTH, HEIGHT);
  const context = canvas.getContext('2d')!;
  context.scale(1, HEIGHT / WIDTH);
  const radius = WIDTH / 2;
  const soft = context.createRadialGradient(radius, radius, 0, radius, radius, radius);
  soft.addColorStop(0, 'rgb(20 24 40 / 50%)');
  soft.addColorStop(0.6, 'rgb(20 24 40 / 35%)');
  soft.addColorStop(1, 'rgb(20 24 40 / 0%)');
  context.fillStyle = soft;
  context.fillRect(0, 0, WIDTH, WIDTH);
  return Texture.from(canvas);
}
