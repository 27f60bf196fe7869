import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from '../../common/canvas';
import { disc, oval } from '../../common/shapes';
import { paintMember } from '../../figures/cast';
import { bamboo } from '../../maps/props/trees';

const [WIDTH, HEIGHT] = [300, 240];

/** Paints the picture for empty lists: a waiting panda in bamboo. */
export async function paintNobody(): Promise<Canvas> {
  const picture = paintCanvas(WIDTH, HEIGHT, (context) => {
    disc(context, { x: 150, y: 112 }, 104, '#e6cfa0');
    disc(context, { x: 196, y: 72 }, 26, '#fdf3d6');
    oval(context, { x: 150, y: 212 }, 138, 24, '#a9b878');
    oval(context, { x: 150, y: 206 }, 128, 18, '#c3cf8e');
    for (const [x, seed, height] of [
      [52, 3, 176],
      [252, 8, 148],
    ] as const) {
      const stems = bamboo(seed);
      const width = (stems.width * height) / stems.height;
      context.drawImage(stems, x - width / 2, 216 - height, width, height);
    }
    for (const [x, y, radius] of [
      [206, 104, 5],
      [222, 88, 8],
    ] as const) {
      disc(context, { x, y }, radius, '#ffffff');
    }
    oval(context, { x: 250, y: 58 }, 38, 25, '#ffffff');
    for (const x of [234, 250, 266]) disc(context, { x, y: 58 }, 4.5, '#b08a50');
  });
  await paintMember(picture.getContext('2d'), 'pet_02', { x: 146, y: 208 }, 2);
  return picture;
}
