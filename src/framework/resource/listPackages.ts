import { resources } from '#engine/files/resources';
import { packages } from '#layouts/packages.generated';

/** Makes each UI package a resource and a group of its name, for the game's own code knows best which there are. */
export function listPackages(): void {
  const names = Object.keys(packages);
  resources.addConfig(
    {
      resources: names.map((name) => ({ name, type: 'bin', url: name })),
      groups: Object.fromEntries(names.map((name) => [name, [name]])),
    },
    '',
  );
}
