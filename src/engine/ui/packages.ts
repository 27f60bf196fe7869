import type { Component } from './layout';

/** Exports of a layout file: components and art fonts. `more` contains items that were created in a loop. */
export type PackageItems = Readonly<Record<string, unknown>> & { more?: Record<string, unknown> };

/** An object that shows an item of a package and is told when the package was added or removed. */
export interface PackageUser {
  packageChanged(): void;
}

/** Matches an address: "ui://boss/Boss" is the export `Boss` of the layout file `boss.layout.ts`. */
const address = /^ui:\/\/([^/]+)\/(.+)$/;

/** Loaded UI packages, and those in use. */
class Packages {
  private readonly arrived = new Map<string, PackageItems>();
  private readonly added = new Map<string, PackageItems>();
  private readonly users = new Map<string, Set<PackageUser>>();
  private readonly names = new WeakMap<object, string>();

  /** Adds the exports of a loaded layout file. */
  provide(name: string, { more, ...own }: PackageItems): void {
    const items = { ...own, ...more };
    this.arrived.set(name, items);
    for (const [item, value] of Object.entries(items)) {
      if (typeof value === 'function') this.names.set(value, `${name}/${item}`);
    }
  }

  add(name: string): void {
    if (this.added.has(name)) return;
    const items = this.arrived.get(name);
    if (!items) throw new Error(`The UI package "${name}" has not been loaded.`);
    this.added.set(name, items);
    this.tellUsers(name);
  }

  remove(name: string): void {
    if (this.added.delete(name)) this.tellUsers(name);
  }

  has(name: string): boolean {
    return this.added.has(name);
  }

  component(name: string, item: string): Component<any, any> {
    if (!this.added.has(name)) throw new Error(`The UI package "${name}" is not in use.`);
    const value = this.added.get(name)![item];
    if (!isComponent(value)) {
      throw new Error(`The UI package "${name}" has no component "${item}".`);
    }
    return value;
  }

  /** Returns the item at an address; undefined while its package is not in use. */
  find(url: string): unknown {
    const [, name, item] = address.exec(url) ?? [];
    return name && item ? this.added.get(name)?.[item] : undefined;
  }

  /** Returns whether an address names a missing item of a loaded package. */
  isBroken(url: string): boolean {
    const name = address.exec(url)?.[1];
    return name !== undefined && this.added.has(name) && this.find(url) === undefined;
  }

  /** Returns the name of a package item for messages, such as "boss/Boss". */
  nameOf(item: object): string | undefined {
    return this.names.get(item);
  }

  use(url: string, user: PackageUser): void {
    const name = address.exec(url)![1]!;
    const users = this.users.get(name) ?? new Set();
    this.users.set(name, users.add(user));
  }

  unuse(url: string, user: PackageUser): void {
    const name = address.exec(url)?.[1];
    if (name) this.users.get(name)?.delete(user);
  }

  private tellUsers(name: string): void {
    for (const user of [...(this.users.get(name) ?? [])]) user.packageChanged();
  }
}

export const packages = new Packages();

export const isComponent = (value: unknown): value is Component<any, any> =>
  typeof value === 'function' && 'kind' in value;

export const isPackageUrl = (url: string): boolean => url.startsWith('ui://');
