import { Bitmap } from '#engine/display/Bitmap';
import type { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import { recyclable } from '#framework/core/recyclable';
import { resetDisplay } from './resetDisplay';

/** A pooled bitmap for a single picture, by address or by the name of a resource. */
export class Image extends Bitmap {
  source = '';
  /** Releases the picture when the image goes back to its pool. */
  autoDestroyRes = false;
  /** Set while the picture is on its way. */
  private arrival: ((texture: Texture | undefined) => void) | undefined;

  declare recycle: () => void;

  static get(): Image {
    return recyclable(Image);
  }

  /** Calls back once when the picture is there. */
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

  /** The image may have been given another picture meanwhile. */
  private arrived(texture: Texture | undefined, source: string): void {
    const { arrival } = this;
    if (source !== this.source || !arrival) return;
    this.arrival = undefined;
    this.isComing = false;
    if (texture) this.texture = texture;
    arrival(texture);
  }

  /** What is still on its way is released when it comes. */
  private destroyRes(): void {
    const release = (_: unknown, source: string) => resources.destroyRes(source);
    if (this.arrival) resources.getResAsync(this.source, release);
    else resources.destroyRes(this.source);
  }
}
