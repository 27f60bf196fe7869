import { Download } from '#engine/Download';
import type { Processor, ResourceEntry, ResourceManager } from '#engine/ResourceManager';
import type { Sound } from '#engine/Sound';
import { promisify } from '../util/promisify';

export class VQSoundProcessor implements Processor<Sound> {
  load(manager: ResourceManager, entry: ResourceEntry): Promise<Sound> {
    return promisify(new Download(manager.getUrl(entry), 'sound'), entry);
  }

  remove(): void {}
}
