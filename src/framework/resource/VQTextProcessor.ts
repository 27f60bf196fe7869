import { Download } from '#engine/files/Download';
import type { Processor, ResourceEntry, ResourceManager } from '#engine/files/ResourceManager';
import { promisify } from '../util/promisify';

export class VQTextProcessor implements Processor<string> {
  load(manager: ResourceManager, entry: ResourceEntry): Promise<string> {
    // The time in the address prevents caches from returning an outdated configuration. Each load adds another one to
    // the entry.
    if (entry.url.includes('game.json')) entry.url += `?${Date.now()}`;
    return promisify(new Download(manager.getUrl(entry), 'text'), entry);
  }

  remove(): void {}
}
