import { Cell, SHEET_SCALE } from '../common/Cell';
import { encodeDrawing } from '../common/canvas';
import type { ArtFile, ArtJob } from '../job';
import { type Action, gallop, STRIDE } from './actions';
import type { BeastLook } from './beast/BeastLook';
import { fox } from './beast/fox';
import { qilin } from './beast/qilin';
import { tiger } from './beast/tiger';
import { mountDescriptor } from './descriptor';
import { cloud } from './mounts/cloud';
import { crane } from './mounts/crane';
import { gourd } from './mounts/gourd';
import { greatSword } from './mounts/greatSword';
import { lotus } from './mounts/lotus';
import { Mount, type MountPainter } from './mounts/Mount';
import { type Saddle, saddled } from './mounts/saddled';
import { onRound } from './onRound';
import { figureFiles, paintFigure } from './paintFigure';

interface MountPlan {
  name: string;
  file: string;
  painter: MountPainter;
  /** Background colour of the mount's icon, and the mount's scale on the icon. */
  colour: string;
  iconZoom: number;
  /** Scale on the screen of mounts, where all have the same width. */
  screenZoom: number;
  /** Animal and saddle cloth of this mount, for painters that can paint several mounts */
  look?: unknown;
  isAnimal?: boolean;
}

export const mounts: readonly MountPlan[] = [
  {
    name: 'mount_01',
    file: 'greatSword',
    painter: greatSword,
    colour: '#5a48b8',
    iconZoom: 0.46,
    screenZoom: 2.5,
  },
  {
    name: 'mount_02',
    file: 'cloud',
    painter: cloud,
    colour: '#4f8fe0',
    iconZoom: 0.78,
    screenZoom: 3.3,
  },
  {
    name: 'mount_03',
    file: 'crane',
    painter: crane,
    colour: '#3fa58c',
    iconZoom: 0.54,
    screenZoom: 3.2,
  },
  animal('mount_04', tiger, { cloth: ['#5f8fe0', '#25408f'], trim: '#ffd76a' }),
  animal('mount_05', fox, { cloth: ['#ff9ab8', '#a8305f'], trim: '#fff0b8' }),
  animal('mount_06', qilin, { cloth: ['#ff8a5a', '#9a2030'], trim: '#ffe27a' }),
  {
    name: 'mount_07',
    file: 'lotus',
    painter: lotus,
    colour: '#3f9a8a',
    iconZoom: 0.52,
    screenZoom: 2.8,
  },
  {
    name: 'mount_08',
    file: 'gourd',
    painter: gourd,
    colour: '#4a6ac0',
    iconZoom: 0.5,
    screenZoom: 2.8,
  },
];

function animal(name: string, look: BeastLook, saddle: Saddle): MountPlan {
  const painter = saddled(look, saddle);
  return {
    name,
    file: 'saddled',
    isAnimal: true,
    painter,
    look: [look, saddle],
    colour: look.fur[1],
    iconZoom: 0.5,
    screenZoom: 2.5,
  };
}

export const mountRoom = { side: 130, up: 125, down: 95 };

/** Animation of a mount on the map. */
const flying: Action = {
  name: 'fly',
  number: 3,
  pictures: 2 * STRIDE,
  steps: gallop,
  loops: true,
};

/** Animation of an animal on the map, with an additional number that tells the game that the rider sits astride. */
const galloping: Action = { ...flying, others: { 5: gallop } };

/** Animation on screens, where the mount has no rider. */
const shown: Action = { ...flying, number: 0, pictures: STRIDE };

export const mountJobs: ArtJob[] = mounts.map((plan) => {
  const { name, painter } = plan;
  const action = plan.isAnimal ? galloping : flying;
  const map = { name, folder: 'n/a', actions: [flying] };
  const screen = {
    name: `${name}_ui`,
    folder: 'n/a',
    actions: [shown],
    front: 1 as const,
    smooth: true,
  };
  return {
    name,
    sources: [
      'figures/paintFigure.ts',
      'figures/onRound.ts',
      'figures/mounts/Mount.ts',
      `figures/mounts/${plan.file}.ts`,
    ],
    definition: [plan.colour, plan.iconZoom, plan.screenZoom, plan.look],
    files: [...figureFiles(map), ...figureFiles(screen), `i/${name}.png`],
    rows: () => [mountDescriptor(name, action), mountDescriptor(screen.name, shown, screen.front)],
    paint: async () => [
      ...(await paintFigure({ ...map, figure: new Mount(new Cell(mountRoom), painter) })),
      ...(await paintFigure({
        ...screen,
        figure: new Mount(new Cell(mountRoom, plan.screenZoom), painter),
      })),
      await icon(plan),
    ],
  };
});

/** Paints the icon of a mount, which shows all of it on a round background. */
async function icon({ name, painter, colour, iconZoom }: MountPlan): Promise<ArtFile> {
  const size = 68;
  const mount = new Mount(new Cell(mountRoom, iconZoom / SHEET_SCALE), painter);
  const picture = mount.paint({ action: 'fly', picture: 2, pictures: 8, direction: 1 });
  const { foot } = mount.cell;
  const round = onRound(size, colour, (context) =>
    context.drawImage(picture, size / 2 - foot.x, size / 2 - foot.y),
  );
  return { path: `i/${name}.png`, data: await encodeDrawing(round) };
}
