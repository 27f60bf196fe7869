/** The game's third script: screens that nobody opens before the first map shows. A class bears the name of its file. */
import type { HostClass } from '#framework/core/Facade';

/** `Me*ator` is there for the `GameContentMeidator`. */
const files: Record<string, Record<string, HostClass>> = import.meta.glob(
  ['../{ui,pve,growth,social,events}/**/*Me*ator*.ts', '!../**/*.test.ts'],
  { eager: true },
);

export const screens: Readonly<Record<string, HostClass>> = Object.assign(
  {},
  ...Object.values(files),
);
