import type { Canvas } from '@napi-rs/canvas';
import type { LightLook } from '../../../src/world/render/LightBitmap';
import type { Cell } from '../common/Cell';
import { encodeDrawing, paintCanvas } from '../common/canvas';
import type { ArtFile, ArtRow } from '../job';
import type { Light, LightPart, Look } from './lights';
import { paintPictures, paintSheet, sheetFor } from './paintEffect';

const WHITE = 0xffffff;
/** Progress of the effect, from 0 to 1, at which the only picture of a rotating light is painted */
const STILL = 0.25;

export const lightFile = (sheet: string): string => `ef/${sheet}/a.png`;

export async function paintLight(sheet: string, light: Light): Promise<ArtFile[]> {
  const picture = paintSheet(sheet, (cell) => paintLayers(light, cell));
  return [{ path: lightFile(sheet), data: await encodeDrawing(picture, { quality: 60 }) }];
}

/**
 * Returns the table rows of all effects made from a light's sheet: timing, positions of the pictures on the sheet, and
 * colours.
 */
export function lightRows(name: string, light: Light): ArtRow[] {
  const { times, turns, loops, parts } = light;
  const sheet = sheetFor(name, (cell) => paintLayers(light, cell)).sheet;
  const frames = times.map((time, step) => [0, turns ? 0 : step, time]);
  const pictures = turns ? 1 : times.length;
  const layers = Array.from({ length: 2 * parts.length }, (_, layer) =>
    Array.from({ length: pictures }, (_, picture) => sheet.rectangle(layer * pictures + picture)),
  );
  return Object.entries(light.looks).map(([id, look]) => ({
    table: 'ani',
    id,
    row: [[{ 0: [frames, loops ? 1 : 0] }], { 0: layers }, lookOf(name, parts, look)],
  }));
}

function lookOf(
  sheet: string,
  parts: readonly LightPart[],
  { colour, scale = 1, flatness = 1 }: Look,
): LightLook {
  const tint = Number.parseInt(colour.slice(1), 16);
  return {
    sheet,
    scale: [scale, scale * flatness],
    layers: parts.flatMap(({ turnMs = 0 }) => [
      [tint, turnMs],
      [WHITE, turnMs],
    ]),
  };
}

/**
 * Paints the pictures of all layers. Each layer has a coloured glow and a white core: first come all pictures of the
 * glow, then those of the core.
 */
export function paintLayers({ parts, times, turns }: Light, cell: Cell): Canvas[] {
  const progresses = turns ? [STILL] : times.map((_, step) => step / times.length);
  return parts.flatMap(({ paint }) => {
    const pictures = paintPictures(paint, progresses, cell).map(separate);
    return [...pictures.map(([glow]) => glow), ...pictures.map(([, core]) => core)];
  });
}

/** Factor that makes the brightest parts completely white. */
const BRIGHTEN = 4 / 3;

/**
 * Separates a picture painted in pure red into two white ones: the first receives any colour, the second stays white.
 */
function separate(picture: Canvas): [glow: Canvas, core: Canvas] {
  const { width, height } = picture;
  const { data } = picture.getContext('2d').getImageData(0, 0, width, height);
  const layer = (strength: (alpha: number, whiteness: number) => number) =>
    paintCanvas(width, height, (context) => {
      const pixels = context.createImageData(width, height);
      pixels.data.fill(255);
      for (let at = 0; at < data.length; at += 4) {
        pixels.data[at + 3] =
          255 * strength(data[at + 3]! / 255, Math.min(1, (BRIGHTEN * data[at + 1]!) / 255));
      }
      context.putImageData(pixels, 0, 0);
    });
  return [
    layer((alpha, white) => (white < 1 ? (alpha * (1 - white)) / (1 - alpha * white) : 0)),
    layer((alpha, white) => alpha * white),
  ];
}
