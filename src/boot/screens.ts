/**
 * The game's third script, with all screens that are not needed before the first map. Each class has the name of its
 * file.
 */
import type { HostClass } from '#framework/core/Facade';

/** All screen classes by path. The pattern `Me*ator` also finds the misspelt `GameContentMeidator`. */
const files: Record<string, Record<string, HostClass>> = import.meta.glob(
  ['../{ui,pve,growth,social,events}/**/*Me*ator*.ts', '!../**/*.test.ts'],
  { eager: true },
);

export const screens: Readonly<Record<string, HostClass>> = Object.assign(
  {},
  ...Object.values(files),
);
