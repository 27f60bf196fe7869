import { DisplayObject } from '#engine/display/DisplayObject';
import { recyclable } from '#framework/core/recyclable';
import type { FrameState } from './frames/UnitRes';
import { ResBitmap } from './ResBitmap';

/** Describes a light that consists of several white pictures on top of each other, its layers */
export interface LightLook {
  /** Folder of the pictures. Lights of other colours and sizes may share it. */
  sheet: string;
  /** Horizontal and vertical scale. A light on the ground is less high than wide. */
  scale: readonly [x: number, y: number];
  /** Colour of each layer, and the milliseconds of its full rotation; 0 for no rotation */
  layers: readonly (readonly [tint: number, turnMs: number])[];
}

/** Shows a light: several white pictures on top of each other, which code colours and rotates */
export class LightBitmap extends ResBitmap {
  private readonly disc = this.addChild(new DisplayObject());
  private readonly frame: FrameState = { a: 0, d: 0, f: 0 };
  private layers: LightLook['layers'] = [];

  static get({ scale, layers }: LightLook): LightBitmap {
    const light = recyclable(LightBitmap);
    [light.disc.scaleX, light.disc.scaleY] = scale;
    light.layers = layers;
    for (const [tint] of layers) light.disc.addChild(recyclable(ResBitmap)).tint = tint;
    return light;
  }

  override draw({ f }: FrameState, time: number): boolean {
    const { res, frame, layers } = this;
    frame.f = f;
    for (frame.d = 0; frame.d < layers.length; frame.d++) {
      res?.draw(this.layer(frame.d), frame, time);
    }
    return true;
  }

  override turn(time: number): void {
    const { layers } = this;
    for (let index = 0; index < layers.length; index++) {
      const turnMs = layers[index]![1];
      if (turnMs > 0) this.layer(index).rotation = ((time % turnMs) * 360) / turnMs;
    }
  }

  override onRecycle(): void {
    super.onRecycle();
    for (let index = this.layers.length; index-- > 0; ) this.layer(index).recycle();
    this.layers = [];
  }

  private layer(index: number): ResBitmap {
    return this.disc.children[index] as ResBitmap;
  }
}
