/** Pictures that are painted at run time. Equal ones are painted once. */
import { createCanvas } from '../display/canvas';
import { renderer } from '../display/renderer';
import { Texture } from '../display/Texture';

export type Pen = CanvasRenderingContext2D;

export interface Drawing {
  texture: Texture;
  /** How many objects show it. */
  users: number;
}

export interface Sheet {
  width: number;
  height: number;
  /** Room around it, for shadows and edges. */
  margin: number;
}

const drawings = new Map<string, Drawing>();
/** Pixels of a drawing to one of the stage. */
let sharpness = 1;

/** Follows the size of the window; true when all drawings are outdated. In steps, or a phone's hiding bars cost much. */
export function followSharpness(): boolean {
  const before = sharpness;
  sharpness = Math.ceil(renderer.resolution * 2) / 2;
  return sharpness !== before;
}

/** The drawing of a name, painted if it is the first of its kind. Hand it back with `releaseDrawing`. */
export function useDrawing(name: string, sheet: Sheet, paint: (pen: Pen) => void): Drawing {
  const key = `${name} ${sharpness}`;
  let drawing = drawings.get(key);
  if (!drawing) {
    drawing = { texture: paintTexture(sheet, paint), users: 0 };
    drawings.set(key, drawing);
  }
  drawing.users++;
  return drawing;
}

export function releaseDrawing(drawing: Drawing | undefined): void {
  if (drawing) drawing.users--;
}

/** Frees what nobody shows. */
export function sweepDrawings(): void {
  for (const [key, { texture, users }] of drawings) {
    if (users > 0) continue;
    texture.dispose();
    drawings.delete(key);
  }
}

function paintTexture({ width, height, margin }: Sheet, paint: (pen: Pen) => void): Texture {
  const pixels = (length: number) => Math.ceil((length + 2 * margin) * sharpness);
  const canvas = createCanvas(pixels(width), pixels(height));
  const pen = canvas.getContext('2d')!;
  pen.scale(sharpness, sharpness);
  pen.translate(margin, margin);
  paint(pen);
  const texture = Texture.from(canvas);
  texture.resolution = sharpness;
  texture.margin = margin;
  return texture;
}
