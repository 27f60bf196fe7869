/*
 * Downloads a resource as one binary buffer, with the same promise handling as the other
 * processors.
 */
import { Download } from '#engine/files/Download';
import type { Processor, ResourceEntry, ResourceManager } from '#engine/files/ResourceManager';
import { promisify } from '../util/promisify';

/** Loads an archive without unpacking it. */
export class VQZipProcessor implements Processor<ArrayBuffer> {
  load(manager: ResourceManager, entry: ResourceEntry): Promise<ArrayBuffer> {
    return promisify(new Download(manager.getUrl(entry), 'binary'), entry);
  }

  /**
   * An ArrayBuffer needs no explicit release, unlike a picture's texture.
   */
  remove(): void {}
}
