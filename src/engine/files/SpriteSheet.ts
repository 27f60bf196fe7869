import type { Texture } from '../display/Texture';
import { TextureRegion } from '../display/TextureRegion';

/**
 * Position and size of each picture in pixels of the file. `scale` is the number of file pixels for one pixel of the
 * stage.
 */
export interface SheetData {
  frames: Record<string, { frame: { x: number; y: number; w: number; h: number } }>;
  meta: { image: string; scale?: string | number };
}

/** Several pictures in one texture. */
export class SpriteSheet {
  private readonly pictures = new Map<string, TextureRegion>();

  constructor(
    private readonly texture: Texture,
    { frames, meta }: SheetData,
  ) {
    const scale = Number(meta.scale ?? 1);
    texture.resolution = scale;
    for (const [name, { frame }] of Object.entries(frames)) {
      const area = {
        x: frame.x / scale,
        y: frame.y / scale,
        width: frame.w / scale,
        height: frame.h / scale,
      };
      this.pictures.set(name, new TextureRegion(area, texture));
    }
  }

  getTexture(name: string): Texture | undefined {
    return this.pictures.get(name);
  }

  dispose(): void {
    this.texture.dispose();
  }
}
