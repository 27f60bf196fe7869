import { fetchWhole } from '#platform-framework/fetchWhole';

const MOST_TRIES = 3;

/** Files in a pack, one after the other: their paths below "resource/" and their lengths. */
export type PackContent = readonly (readonly [path: string, length: number])[];

/**
 * Packs of small files that are needed at the same time. They save requests, each of which takes as long as 20 KB of
 * data on a slow connection. Callers still request the files by their own addresses.
 */
class Packs {
  /** Name of the pack that contains a file, by the path of the file. */
  private readonly packs = new Map<string, string>();
  private readonly files = new Map<string, Promise<Map<string, Blob>>>();
  private contents: Readonly<Record<string, PackContent>> = {};

  /** Sets the available packs. Without any, each file is fetched separately. */
  list(contents: Readonly<Record<string, PackContent>> = {}): void {
    this.contents = contents;
    this.packs.clear();
    for (const [pack, files] of Object.entries(contents)) {
      for (const [path] of files) this.packs.set(path, pack);
    }
  }

  /** Returns a file from its pack. Returns undefined if no pack contains the file, or if the pack cannot be loaded. */
  async take(url: string): Promise<Response | undefined> {
    const [, root = '', path = ''] = /^(.*\bresource\/)([^?]+)/.exec(url) ?? [];
    const pack = this.packs.get(path);
    if (!pack) return undefined;
    const files = this.files.get(pack) ?? this.fetch(root, pack);
    this.files.set(pack, files);
    const file = (await files).get(path);
    return file && new Response(file);
  }

  private async fetch(root: string, pack: string): Promise<Map<string, Blob>> {
    const files = new Map<string, Blob>();
    let response: Response | undefined;
    for (let tries = 0; !response && tries < MOST_TRIES; tries++) {
      response = await fetchWhole(root + pack).catch(() => undefined);
    }
    if (!response?.ok) return files;
    const all = await response.blob();
    let start = 0;
    for (const [path, length] of this.contents[pack]!) {
      files.set(path, all.slice(start, start + length));
      start += length;
    }
    return files;
  }
}

export const packs = new Packs();
