import { type Context, paintCanvas } from '../common/canvas';
import { mix } from '../common/colours';
import { between, type Random } from '../random';
import type { Area } from './Area';

const STEP = 4;

/**
 * Paints the rock below higher ground, where its edge faces the viewer. The rock has the shape of the area, extended
 * downwards.
 */
export function paintWall(
  context: Context,
  random: Random,
  area: Area,
  height: number,
  [light, dark]: readonly [light: string, dark: string],
): void {
  const shape = area.filled('#ffffff');
  const scale = shape.width / area.width;
  const ribs = Array.from({ length: shape.width / 8 }, () => ({
    left: random() * shape.width,
    width: between(random, 2, 13),
    colour: random() < 0.5 ? 'rgba(255,245,225,.16)' : 'rgba(20,10,50,.2)',
  }));
  const wall = paintCanvas(shape.width, shape.height, (surface) => {
    for (let down = height; down > 0; down -= STEP) {
      const layer = area.filled(mix(light, dark, down / height));
      surface.drawImage(layer, 0, down * scale);
    }
    surface.globalCompositeOperation = 'source-atop';
    for (const { left, width, colour } of ribs) {
      surface.fillStyle = colour;
      surface.fillRect(left, 0, width, shape.height);
    }
  });
  area.stamp(context, wall);
  area.stamp(context, area.filled(mix(light, '#ffffff', 0.45)), 0, 1);
}
