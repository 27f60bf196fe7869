import { Download } from '#engine/files/Download';
import type { Processor, ResourceEntry, ResourceManager } from '#engine/files/ResourceManager';
import type { Sound } from '#engine/sound/Sound';
import { promisify } from '../util/promisify';

export class VQSoundProcessor implements Processor<Sound> {
  /** The music is larger than all that a start needs, so it lets the pictures pass. */
  async load(manager: ResourceManager, entry: ResourceEntry): Promise<Sound> {
    await Download.lineIsFree();
    return promisify(new Download(manager.getUrl(entry), 'sound'), entry);
  }

  remove(): void {}
}
