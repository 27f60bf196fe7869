import { createCanvas, loadImage } from '@napi-rs/canvas';
import { expect, test } from 'vitest';
import { EFFECT_SCALE } from '#world/render/frames/sheetScale';
import { loop } from './effect';
import { effectRow, paintEffect } from './paintEffect';

test('the data of a painted effect contains the place of each picture on the shared sheet, and its anchor point', async () => {
  const colours = ['#ff0000', '#00ff00', '#0000ff'];
  const effect = loop(3, 80, (context, progress) => {
    context.fillStyle = colours[Math.round(progress * 3)]!;
    context.fillRect(20, -60, 10, 10);
  });

  const [file] = await paintEffect('sample', effect);

  const [[frames], rectangles] = effectRow('sample', effect).row as any;
  expect(frames[0]).toEqual([
    [
      [0, 0, 80],
      [0, 1, 80],
      [0, 2, 80],
    ],
    1,
  ]);
  const sheet = await loadImage(file!.data as Buffer);
  const context = createCanvas(sheet.width, sheet.height).getContext('2d');
  context.drawImage(sheet, 0, 0);
  const shown = frames[0][0].map(([action, picture]: number[]) => {
    const [x, y, anchorX, anchorY] = rectangles[action!][0][picture!];
    const place = [x + anchorX + 25, y + anchorY - 55].map((it) => it * EFFECT_SCALE);
    const [red, green, blue] = context.getImageData(place[0]!, place[1]!, 1, 1).data;
    return [red, green, blue];
  });
  expect(shown).toEqual([
    [255, 0, 0],
    [0, 255, 0],
    [0, 0, 255],
  ]);
});
