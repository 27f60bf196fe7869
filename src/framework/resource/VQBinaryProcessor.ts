import type { Processor, ResourceEntry, ResourceManager } from '#engine/files/ResourceManager';
import { type PackageItems, packages } from '#engine/ui/packages';
import { packages as layouts } from '#layouts/packages.generated';
import { startPackages } from '#layouts/startPackages';
import { ResourceError } from '../util/promisify';
import { importAgain } from './importAgain';

type Import = () => Promise<PackageItems>;

/** Loads a UI package. The resource has the name of the package, and its file is a chunk of the game's own code. */
export class VQBinaryProcessor implements Processor<PackageItems> {
  /** Functions that load packages again after a failure. */
  private readonly again = new Map<string, Import>();

  async load(_: ResourceManager, { name, url }: ResourceEntry): Promise<PackageItems> {
    const atHand = (startPackages as Record<string, PackageItems>)[name];
    const items = atHand ?? (await this.fetch(name, url));
    packages.provide(name, items);
    return items;
  }

  private async fetch(name: string, url: string): Promise<PackageItems> {
    const load = this.again.get(name) ?? (layouts as Record<string, Import>)[name];
    if (!load) throw new ResourceError(url);
    try {
      return await load();
    } catch (error) {
      this.again.set(name, importAgain(load, error));
      throw new ResourceError(url);
    }
  }

  remove(): void {}
}
