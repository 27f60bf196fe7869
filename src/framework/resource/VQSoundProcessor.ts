import { Download } from '#engine/files/Download';
import type { Processor, ResourceEntry, ResourceManager } from '#engine/files/ResourceManager';
import type { Sound } from '#engine/sound/Sound';
import { promisify } from '../util/promisify';

export class VQSoundProcessor implements Processor<Sound> {
  /** Loads a sound after all waiting pictures, because the music is larger than everything that the start needs. */
  async load(manager: ResourceManager, entry: ResourceEntry): Promise<Sound> {
    await Download.lineIsFree();
    return promisify(new Download(manager.getUrl(entry), 'sound'), entry);
  }

  remove(): void {}
}
