/** UI packages as resources: loading one imports its layout file. */
import { packages as layouts } from '#layouts/index';
import type { Processor } from '../ResourceManager';
import { type PackageItems, packages } from './packages';

const imports: Record<string, () => Promise<PackageItems>> = layouts;
/** Addresses of files that could not be loaded. */
const failed = new Map<string, string>();

export const packageProcessor: Processor<void> = {
  async load(_, { name }) {
    packages.provide(name, await importLayout(name));
  },
  /** A module stays once it is there; it is small. */
  remove() {},
};

async function importLayout(name: string): Promise<PackageItems> {
  const address = failed.get(name);
  // Browsers remember for ever that an import has failed, but only under the same address.
  if (address) return import(/* @vite-ignore */ `${address}?again=${Date.now()}`);
  const load = imports[name];
  if (!load) throw new Error(`There is no UI package "${name}".`);
  try {
    return await load();
  } catch (error) {
    const [url] = /https?:[^\s?]+/.exec(String(error)) ?? [];
    if (url) failed.set(name, url);
    throw error;
  }
}
