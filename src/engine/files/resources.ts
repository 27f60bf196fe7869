import type { Texture } from '../display/Texture';
import { type Processor, ResourceManager } from './ResourceManager';
import { type SheetData, SpriteSheet } from './SpriteSheet';

/** The game's files. Who fetches texts, pictures, sounds and archives says so with `setProcessor`. */
export const resources = new ResourceManager();

const json: Processor = {
  async load(manager, entry) {
    return JSON.parse(await manager.process('text', entry));
  },
  remove() {},
};

/** A JSON file that says where each picture lies, with its image beside it. */
const sheet: Processor<SpriteSheet> = {
  async load(manager, entry) {
    const data = await manager.process<SheetData>('json', entry);
    const url = entry.url.replace(/[^/]*$/, data.meta.image);
    return new SpriteSheet(await manager.process<Texture>('image', { ...entry, url }), data);
  },
  remove: (value) => value.dispose(),
};

resources.setProcessor('json', json);
resources.setProcessor('sheet', sheet);
resources.setProcessor('font', sheet);
