import { createCanvas, loadImage } from '@napi-rs/canvas';
import { expect, test } from 'vitest';
import { EFFECT_SCALE } from '#world/render/frames/sheetScale';
import type { Light } from './lights';
import { lightRows, paintLight } from './paintLight';

test('paints a light in two layers: a glow that the game can tint in any colour, and a white centre', async () => {
  const light: Light = {
    parts: [
      {
        paint(context) {
          context.fillStyle = '#ff0000';
          context.fillRect(-20, -20, 40, 40);
          context.fillStyle = '#ffffff';
          context.fillRect(-5, -5, 10, 10);
        },
        turnMs: 500,
      },
    ],
    times: [100, 100],
    turns: true,
    loops: true,
    looks: { sample: { colour: '#00ff00', scale: 2 } },
  };

  const [file] = await paintLight('sheet', light);

  const [{ id, row }] = lightRows('sheet', light) as [any];
  const [, rectangles, look] = row;
  expect([id, look]).toEqual([
    'sample',
    {
      sheet: 'sheet',
      scale: [2, 2],
      layers: [
        [0x00ff00, 500],
        [0xffffff, 500],
      ],
    },
  ]);
  const sheet = await loadImage(file!.data as Buffer);
  const context = createCanvas(sheet.width, sheet.height).getContext('2d');
  context.drawImage(sheet, 0, 0);
  const colourAt = ([frame]: number[][], away: number) => {
    const [x, y, anchorX, anchorY] = frame!;
    const place = [x! + anchorX! + away, y! + anchorY!].map((it) => it * EFFECT_SCALE);
    return [...context.getImageData(place[0]!, place[1]!, 1, 1).data];
  };
  const [glow, core] = rectangles[0]!;
  const white = [255, 255, 255, 255];
  expect([colourAt(glow, 12), colourAt(core, 0)]).toEqual([white, white]);
  expect(colourAt(glow, 0)[3]).toBe(0);
});
