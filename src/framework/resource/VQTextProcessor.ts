import { Download } from '#engine/files/Download';
import type { Processor, ResourceEntry, ResourceManager } from '#engine/files/ResourceManager';
import { promisify } from '../util/promisify';

export class VQTextProcessor implements Processor<string> {
  load(manager: ResourceManager, entry: ResourceEntry): Promise<string> {
    // Avoids outdated configurations in caches. The entry keeps the suffix, so each load adds one.
    if (entry.url.includes('game.json')) entry.url += `?${Date.now()}`;
    return promisify(new Download(manager.getUrl(entry), 'text'), entry);
  }

  remove(): void {}
}
