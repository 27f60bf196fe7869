import type { Texture } from '../display/Texture';
import { type Processor, ResourceManager } from './ResourceManager';
import { type SheetData, SpriteSheet } from './SpriteSheet';

/** The game's files. `setProcessor` adds support for further types, such as texts, pictures, sounds and archives. */
export const resources = new ResourceManager();

const json: Processor = {
  async load(manager, entry) {
    return JSON.parse(await manager.process('text', entry));
  },
  remove() {},
};

/** Loads a sprite sheet: a JSON file with the positions of the pictures, and the image with the same name. */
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
