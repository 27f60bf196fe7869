import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../../common/canvas';
import { heapedCloud } from '../../common/clouds';
import { GOLD, mix } from '../../common/colours';
import { gradient, oval } from '../../common/shapes';
import { glow } from '../../maps/shapes';
import { between, seededRandom } from '../../random';
import { paintLandscape } from '../places/landscape';

const WIDTH = 640;
const HEIGHT = 940;
const SKY = ['#2b1a66', '#a24fa6', '#ffc08a'] as const;
const STOREYS = 13;

/** Paints a tower that rises from the clouds into the light. */
export function paintSkyTower(): Canvas {
  const random = seededRandom(4);
  const view = { width: WIDTH, height: HEIGHT, sky: SKY, sun: [0.5, 0.2], horizon: 0.62 } as const;
  const picture = paintLandscape({ ...view, seed: 5 });
  const context = picture.getContext('2d');
  const foot = (storey: number) => 900 - storey * 78 + storey ** 2 * 1.3;
  for (let storey = 0; storey < STOREYS; storey++) {
    paintStorey(
      context,
      foot(storey),
      foot(storey) - foot(storey + 1),
      176 - storey * 10.5,
      storey,
    );
  }
  glow(context, [WIDTH / 2, 60], 300, [
    [0, 'rgba(255,240,200,.85)'],
    [0.4, 'rgba(255,214,170,.35)'],
    [1, 'rgba(255,200,160,0)'],
  ]);
  const bank = heapedCloud(random, 380, 120, {
    light: '#fff0e0',
    shade: mix(SKY[1], '#ffffff', 0.3),
  });
  for (const [x, y] of [
    [-190, 250],
    [430, 380],
    [-200, 560],
    [440, 700],
    [-80, 836],
    [150, 862],
    [330, 840],
  ] as const) {
    context.drawImage(bank, x + between(random, -12, 12), y);
  }
  return picture;
}

/** Paints lit windows between red pillars, under curved eaves. */
function paintStorey(
  context: Context,
  foot: number,
  height: number,
  half: number,
  storey: number,
): void {
  const middle = WIDTH / 2;
  const haze = (colour: string) => mix(colour, '#ffc8a8', 0.04 + storey * 0.035);
  const across = (reach: number, ...colours: string[]) =>
    gradient(context, [middle - reach, 0], [middle + reach, 0], ...colours.map(haze));
  const box = (x: number, y: number, width: number, tall: number) =>
    context.fillRect(middle + x, y, width, tall);

  context.fillStyle = across(half, '#d8604e', '#b23a38', '#5a1830');
  box(-half, foot - height, half * 2, height);
  const windows = 5;
  const pitch = (half * 2) / windows;
  for (let at = 0; at < windows; at++) {
    const x = -half + at * pitch;
    context.fillStyle = haze('#ffe08a');
    box(x + pitch * 0.24, foot - height * 0.62, pitch * 0.52, height * 0.5);
    context.fillStyle = haze('#7a2430');
    box(x + pitch * 0.48, foot - height * 0.62, pitch * 0.04, height * 0.5);
    box(x - 4, foot - height, 8, height);
  }
  context.fillStyle = across(half + 12, '#f4e6d8', '#c9b3ae', '#7a6a8a');
  box(-half - 12, foot - 9, half * 2 + 24, 10);

  const [eaves, top] = [foot - height * 0.66, foot - height * 1.08];
  const reach = half + 44;
  context.fillStyle = gradient(
    context,
    [0, top],
    [0, eaves],
    ...['#8fe0d4', '#2f8f8f', '#154a5a'].map(haze),
  );
  context.beginPath();
  context.moveTo(middle - reach, eaves - 14);
  context.quadraticCurveTo(middle - half, eaves - 4, middle - half * 0.86, top);
  context.lineTo(middle + half * 0.86, top);
  context.quadraticCurveTo(middle + half, eaves - 4, middle + reach, eaves - 14);
  context.quadraticCurveTo(middle + half, eaves + 10, middle, eaves + 8);
  context.quadraticCurveTo(middle - half, eaves + 10, middle - reach, eaves - 14);
  context.fill();
  context.strokeStyle = haze(GOLD);
  context.lineWidth = 3;
  context.stroke();
  for (const side of [-1, 1]) {
    oval(context, { x: middle + side * (reach - 8), y: eaves + 4 }, 6, 8, haze('#ff6a3a'));
  }
}
