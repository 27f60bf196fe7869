import { resources } from '#engine/files/resources';
import { packages } from '#layouts/packages.generated';

/** Registers each UI package as a resource and as a group of the same name. */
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
