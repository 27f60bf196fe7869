import { fetchWhole } from '#platform-framework/fetchWhole';

const MOST_TRIES = 3;

/** Which files lie in a pack, one after another: their paths below "resource/", and their lengths. */
export type PackContent = readonly (readonly [path: string, length: number])[];

/**
 * Small files that are needed at the same time come in one pack, for on a slow line each request costs as much as 20 KB.
 * Whoever loads a file by its own address notices nothing of it.
 */
class Packs {
  /** The pack of each file. */
  private readonly packs = new Map<string, string>();
  private readonly files = new Map<string, Promise<Map<string, Blob>>>();
  private contents: Readonly<Record<string, PackContent>> = {};

  /** Says which packs there are. Without any, each file comes by itself. */
  list(contents: Readonly<Record<string, PackContent>> = {}): void {
    this.contents = contents;
    this.packs.clear();
    for (const [pack, files] of Object.entries(contents)) {
      for (const [path] of files) this.packs.set(path, pack);
    }
  }

  /** A file out of its pack; nothing when it has none, or when the pack does not come. */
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
