import { beforeAll, expect, it } from 'vitest';
import { resources } from '#engine/resources';
import { make } from '#engine/ui/make';
import { isComponent, packages } from '#engine/ui/packages';
import { ui } from '#engine/ui/ui';
import { packages as layouts } from './index';

beforeAll(async () => {
  resources.setProcessor('image', { load: async () => undefined, remove() {} });
  for (const [name, load] of Object.entries(layouts)) {
    packages.provide(name, await load());
    ui.addPackage(name);
  }
});

it.each(Object.entries(layouts))('all of package "%s" can be made', async (_, load) => {
  for (const [, item] of Object.entries(await load())) {
    if (!isComponent(item)) continue;
    const made = make(item);
    expect(made.width * made.height).toBeGreaterThan(0);
    made.dispose();
  }
});
