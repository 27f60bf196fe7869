/*
 * Downloads a picture as a texture and gives it the 9-slice grid, if the manager has one under the
 * entry's name. Removing the resource disposes the texture.
 */
import type { Texture } from '#engine/display/Texture';
import { Download } from '#engine/files/Download';
import type { Processor, ResourceEntry, ResourceManager } from '#engine/files/ResourceManager';
import { promisify } from '../util/promisify';

export class VQImageProcessor implements Processor<Texture> {
  async load(manager: ResourceManager, entry: ResourceEntry): Promise<Texture> {
    const texture = await promisify(new Download(manager.getUrl(entry), 'image'), entry);
    const grid = manager.getEntry(entry.name)?.scale9grid;
    if (grid) {
      // The text lists x, y, width and height in this order, so "10,10,20,20" becomes a grid at
      // 10, 10 that is 20 wide and 20 high.
      const [x, y, width, height] = grid.split(',').map((number) => Number.parseInt(number, 10));
      texture.scale9Grid = { x: x!, y: y!, width: width!, height: height! };
    }
    return texture;
  }

  remove(texture: Texture): void {
    texture.dispose();
  }
}
