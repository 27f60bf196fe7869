import { DisplayObject } from '#engine/display/DisplayObject';
import { RenderTexture } from '#engine/display/RenderTexture';
import { TextureRegion } from '#engine/display/TextureRegion';
import { recyclable } from '#framework/core/recyclable';
import { getDropUri } from '#framework/util/resourceNames';
import { getResUrl } from '#tables/getResUrl';
import { Image } from '../../render/Image';
import { DropSheetImage } from './DropSheetImage';
import { MaxRectsBinPack } from './MaxRectsBinPack';

const SIZE = 1024;
const ICON_SIZE = 36;
/** Space between icons, so that neighbours don't show at the edges */
const GAP = 6;

/**
 * The icons of all dropped items in one texture, so that hundreds of items are drawn in one step. Each icon is loaded
 * once.
 */
export class DropSheet {
  private readonly regions = new Map<string, TextureRegion>();
  private readonly loads = new Map<string, Promise<void>>();
  private readonly pack = new MaxRectsBinPack(SIZE, SIZE);
  private readonly icons = new DisplayObject();
  private texture: RenderTexture | undefined;

  hasImage(key: string): boolean {
    return this.regions.has(key);
  }

  /** Loads an icon. Rejects if there is no such icon; the next call tries again. */
  addImageAsync(key: string): Promise<void> {
    if (this.hasImage(key)) return Promise.resolve();
    let load = this.loads.get(key);
    if (!load) {
      load = this.add(key).finally(() => this.loads.delete(key));
      this.loads.set(key, load);
    }
    return load;
  }

  /** Returns a new image of an icon, or undefined if the icon has not been added. */
  getImage(key: string): DropSheetImage | undefined {
    const region = this.regions.get(key);
    if (!region) return undefined;
    const image = recyclable(DropSheetImage);
    image.key = key;
    image.texture = region;
    return image;
  }

  private async add(key: string): Promise<void> {
    const icon = Image.get();
    try {
      await icon.loadAsync(getResUrl(getDropUri(key)));
      this.regions.set(key, this.draw(icon));
    } catch (error) {
      icon.recycle();
      throw error;
    }
  }

  /** Draws an icon into the texture. If the texture is full, the icon stays invisible. */
  private draw(icon: Image): TextureRegion {
    const { x, y, height } = this.pack.insert(ICON_SIZE + GAP, ICON_SIZE + GAP);
    this.texture ??= new RenderTexture(SIZE, SIZE);
    if (height > 0) {
      icon.x = x;
      icon.y = y;
      this.icons.addChild(icon);
      this.texture.draw(this.icons);
    }
    return new TextureRegion({ x, y, width: ICON_SIZE, height }, this.texture);
  }
}

export const dropSheet = new DropSheet();
