import { Bitmap } from '#engine/display/Bitmap';
import type { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import { recyclable } from '#framework/core/recyclable';
import { resetDisplay } from './resetDisplay';

/** A pooled bitmap for a single picture, given by its address or resource name */
export class Image extends Bitmap {
  source = '';
  /** Whether the picture is released when the image returns to its pool */
  autoDestroyRes = false;
  /** Callback of the request, while the picture is loading */
  private arrival: ((texture: Texture | undefined) => void) | undefined;

  declare recycle: () => void;

  static get(): Image {
    return recyclable(Image);
  }

  /** Loads a picture, and calls back once when it has loaded. */
  load(source: string, callback?: Function, thisObj?: unknown): void {
    if (source) this.request(source, (texture) => texture && callback?.call(thisObj));
  }

  async loadAsync(source: string): Promise<void> {
    if (!source) throw new Error('An image needs a source.');
    const texture = await new Promise((resolve) => this.request(source, resolve));
    if (!texture) throw new Error(`There is no picture "${source}".`);
  }

  onRecycle(): void {
    if (this.autoDestroyRes) this.destroyRes();
    this.autoDestroyRes = false;
    this.source = '';
    this.arrival = undefined;
    this.isComing = false;
    this.texture = null;
    resetDisplay(this);
  }

  private request(source: string, arrival: NonNullable<Image['arrival']>): void {
    this.source = source;
    this.arrival = arrival;
    this.isComing = true;
    if (source.includes('/')) resources.getResByUrl(source, this.arrived, this);
    else resources.getResAsync(source, this.arrived, this);
  }

  /** Shows the loaded picture, unless another one has been requested meanwhile. */
  private arrived(texture: Texture | undefined, source: string): void {
    const { arrival } = this;
    if (source !== this.source || !arrival) return;
    this.arrival = undefined;
    this.isComing = false;
    if (texture) this.texture = texture;
    arrival(texture);
  }

  /** Releases the picture, or lets it be released once it has loaded. */
  private destroyRes(): void {
    const release = (_: unknown, source: string) => resources.destroyRes(source);
    if (this.arrival) resources.getResAsync(this.source, release);
    else resources.destroyRes(this.source);
  }
}
