import type { Texture } from '../display/Texture';
import { guard } from '../faults';
import type { PackContent } from './packs';
import type { SpriteSheet } from './SpriteSheet';

export interface ResourceEntry {
  name: string;
  type: string;
  url: string;
  /** Prefix of `url`, unless that is a complete address. */
  root: string;
  /** Area in the middle of a picture that is stretched, while the edges keep their size: x, y, width and height. */
  scale9grid?: string;
}

export interface ResourceConfig {
  resources: Omit<ResourceEntry, 'root'>[];
  groups: Record<string, string[]>;
  /** Files in each pack, by the name of the pack. Only a built game has packs. */
  packs?: Record<string, PackContent>;
}

/** Loads and releases resources of one type. */
export interface Processor<T = unknown> {
  load(manager: ResourceManager, entry: ResourceEntry): Promise<T>;
  remove(value: T): void;
}

export interface ProgressReporter {
  onProgress(current: number, total: number): void;
}

type Arrival<T> = (value: T | undefined, key: string) => unknown;

const addressOf = ({ root, url }: ResourceEntry): string =>
  /^(https?:|\/\/)/.test(url) ? url : root + url;

/** The game's files, by their name in the configuration or by address. */
export class ResourceManager {
  /** Converts an address to the one that is fetched. */
  getVirtualUrl: (url: string) => string = (url) => url;

  private readonly processors = new Map<string, Processor<any>>();
  /** Entries of the resource configuration, by name and by address. */
  private readonly entries = new Map<string, ResourceEntry>();
  private readonly groups = new Map<string, readonly string[]>();
  private readonly loads = new Map<string, Promise<unknown>>();
  private readonly values = new Map<string, unknown>();
  private kept: ReadonlySet<string> = new Set();
  /** Resources that stay loaded because of `keep`, although nothing uses them at the moment. */
  private readonly idle = new Set<string>();

  setProcessor<T>(type: string, processor: Processor<T>): void {
    this.processors.set(type, processor);
  }

  /** Adds resource entries and groups of them. They replace earlier ones with the same name. */
  addConfig({ resources, groups }: ResourceConfig, root: string): void {
    for (const resource of resources) this.addEntry({ ...resource, root });
    for (const [name, names] of Object.entries(groups)) this.groups.set(name, names);
  }

  /** Returns the address from which the file of an entry is fetched. */
  getUrl(entry: ResourceEntry): string {
    return this.getVirtualUrl(addressOf(entry));
  }

  getEntry(name: string): ResourceEntry | undefined {
    return this.entries.get(name);
  }

  /** Returns the entries of a group of resources. */
  getGroup(name: string): ResourceEntry[] {
    return (this.groups.get(name) ?? []).map((each) => this.entries.get(each)!);
  }

  /**
   * Loads the missing files of a group. The reporter is called for every file, also for those that fail. If any file
   * has failed, the returned promise rejects after all others have loaded.
   */
  async loadGroup(name: string, reporter?: ProgressReporter): Promise<void> {
    const names = this.groups.get(name);
    if (!names) throw new Error(`There is no resource group "${name}".`);
    let current = 0;
    const loads = names.map((each) =>
      this.load(each).finally(() => reporter?.onProgress(++current, names.length)),
    );
    const failed = (await Promise.allSettled(loads)).find((load) => load.status === 'rejected');
    if (failed) throw failed.reason;
  }

  /** Returns a loaded resource, or undefined. "sheet#picture" is a picture of a sprite sheet. */
  getRes<T = any>(key: string): T | undefined {
    const [name, picture] = key.split('#') as [string, string?];
    const value = this.values.get(this.entries.get(name)?.name ?? name);
    if (picture === undefined) return value as T | undefined;
    return (value as SpriteSheet | undefined)?.getTexture(picture) as T | undefined;
  }

  /** Calls back once and asynchronously, with the resource (or undefined) and its name. */
  getResAsync<T = any>(key: string, arrival: Arrival<T>, receiver?: unknown): void {
    this.load(key.split('#')[0]!).then(
      () => guard(arrival, receiver, [this.getRes<T>(key), key]),
      (error) => {
        console.warn(String(error));
        guard(arrival, receiver, [undefined, key]);
      },
    );
  }

  /** Calls back with the resource at an address, which need not have an entry in the configuration. */
  getResByUrl<T = Texture>(
    url: string,
    arrival: Arrival<T>,
    receiver?: unknown,
    type = 'image',
  ): void {
    if (!this.entries.has(url)) this.entries.set(url, { name: url, type, url, root: '' });
    this.getResAsync(url, arrival, receiver);
  }

  /** Returns a promise of the resource at an address. The result is undefined for a file that cannot be loaded. */
  whenThere<T = Texture>(url: string, type?: string): Promise<T | undefined> {
    return new Promise((arrive) => this.getResByUrl<T>(url, arrive, undefined, type));
  }

  /**
   * Releases a group or a resource, by name or address. One that is still loading is kept, because its user will
   * receive and release it.
   */
  destroyRes(key: string): boolean {
    const names = this.groups.get(key);
    if (names) return names.filter((name) => this.release(name)).length > 0;
    return this.release(key);
  }

  /** Keeps resources loaded after their last user has released them, until the next call names others. */
  keep(addresses: readonly string[]): void {
    this.kept = new Set(addresses.map((each) => this.entries.get(each)?.name ?? each));
    for (const name of [...this.idle]) {
      if (this.kept.has(name)) continue;
      this.idle.delete(name);
      this.release(name);
    }
  }

  /** Loads a file with the processor of another type. For use in processors. */
  process<T>(type: string, entry: ResourceEntry): Promise<T> {
    const processor = this.processors.get(type);
    if (!processor) return Promise.reject(new Error(`No resource is of type "${type}".`));
    return processor.load(this, entry);
  }

  private addEntry(entry: ResourceEntry): void {
    this.entries.set(entry.name, entry);
    this.entries.set(addressOf(entry), entry);
  }

  /** Loads a resource, or returns the promise of a running load. */
  private async load(key: string): Promise<unknown> {
    const entry = this.entries.get(key);
    if (!entry) throw new Error(`There is no resource "${key}".`);
    const { name } = entry;
    this.idle.delete(name);
    if (this.values.has(name)) return this.values.get(name);
    let load = this.loads.get(name);
    if (!load) {
      load = this.process(entry.type, entry)
        .then((value) => this.values.set(name, value))
        .finally(() => this.loads.delete(name));
      this.loads.set(name, load);
    }
    return load;
  }

  private release(key: string): boolean {
    const entry = this.entries.get(key);
    if (!entry || !this.values.has(entry.name)) return false;
    if (this.kept.has(entry.name)) {
      this.idle.add(entry.name);
      return true;
    }
    const value = this.values.get(entry.name);
    this.values.delete(entry.name);
    this.processors.get(entry.type)?.remove(value);
    return true;
  }
}
