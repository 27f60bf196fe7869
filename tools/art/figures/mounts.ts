import { Cell } from '../common/Cell';
import type { ArtJob } from '../job';
import type { Action } from './actions';
import { mountDescriptor } from './descriptor';
import { cloud } from './mounts/cloud';
import { crane } from './mounts/crane';
import { greatSword } from './mounts/great-sword';
import { Mount, type MountPainter } from './mounts/Mount';
import { paintFigure } from './paint-figure';
import { screenViews } from './unit-jobs';

const mounts: { name: string; file: string; painter: MountPainter }[] = [
  { name: 'mount_01', file: 'great-sword', painter: greatSword },
  { name: 'mount_02', file: 'cloud', painter: cloud },
  { name: 'mount_03', file: 'crane', painter: crane },
];

const room = { side: 115, up: 75, down: 85 };

/** Having no other action is what makes it a mount. */
const flying: Action = {
  name: 'fly',
  number: 3,
  pictures: 8,
  steps: Array.from({ length: 8 }, (_, picture) => [picture, 100]),
  // The game shows the mount's picture of the same number as the rider's, who blinks in a ninth.
  again: [7],
  loops: true,
};

/** On a screen the mount is a figure like any other, so there it stands. */
const shown: Action = { ...flying, number: 0 };

export const mountJobs: ArtJob[] = mounts.map(({ name, file, painter }) => ({
  name,
  sources: ['figures/paint-figure.ts', 'figures/mounts/Mount.ts', `figures/mounts/${file}.ts`],
  async paint() {
    const small = new Mount(new Cell(room), painter);
    const large = new Mount(new Cell(room, 2), painter);
    const map = await paintFigure({ name, folder: 'n/a', figure: small, actions: [flying] });
    const screen = await paintFigure({
      name: `${name}_ui`,
      folder: 'n/a',
      figure: large,
      actions: [shown],
      views: screenViews(1),
      smooth: true,
    });
    return {
      files: [...map.files, ...screen.files],
      rows: [mountDescriptor(name, flying), mountDescriptor(`${name}_ui`, shown)],
    };
  },
}));
