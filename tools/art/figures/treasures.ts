import type { FrameRectangle } from '../../../src/world/render/frames/FrameTexture';
import { Cell } from '../common/Cell';
import type { Rectangle } from '../common/FrameSheet';
import type { ArtFile, ArtJob } from '../job';
import { heroActions } from './actions';
import { descriptor } from './descriptor';
import { figureFiles, paintFigure } from './paintFigure';
import { Treasure } from './Treasure';

/** Magic treasures, one a line: a colourful icon and the colour of the light around it. */
const treasures: readonly (readonly [icon: string, colour: string])[] = [
  ['bell', '#ffd24a'],
  ['red-paper-lantern', '#ff6a4a'],
  ['crystal-ball', '#b07aff'],
  ['amphora', '#ffa84a'],
  ['nazar-amulet', '#5fa0ff'],
  ['compass', '#5fd0ff'],
  ['lotus', '#ff8ac8'],
  ['hourglass-not-done', '#7fe0c0'],
  ['prayer-beads', '#c8e07a'],
];

/** Scale of a treasure on screens, relative to the map. */
const ZOOM = 2;
const room = { side: 82, up: 150, down: 14 };
/** Actions of a magic treasure. It moves together with its owner, who stands or walks, and does not attack. */
const actions = heroActions.filter(({ name }) => name === 'stand' || name === 'walk');
/**
 * Stages of a treasure's look, by the ending of the picture's name: `_3` is shown from upgrade level 3 on, `_6` from
 * level 6 on.
 */
const stages = { '': 0, _3: 1, _6: 2 } as const;

export const treasurePlans = treasures.flatMap(([icon, colour], index) =>
  Object.entries(stages).map(([ending, stage]) => ({
    name: `fabao_0${index + 1}${ending}`,
    definition: [icon, colour, stage, ZOOM],
    create: (zoom: number) => Treasure.create(new Cell(room, zoom), icon, colour, stage),
  })),
);

export const treasureJobs: ArtJob[] = treasurePlans.map(({ name, definition, create }) => {
  const plan = { name, folder: 'n/a', actions, front: 0 as const };
  return {
    name,
    sources: ['figures/paintFigure.ts', 'figures/Treasure.ts'],
    definition,
    files: figureFiles(plan),
    rows: async () => [descriptor(name, actions, await create(1), 1, plan.front)],
    paint: async () =>
      (await paintFigure({ ...plan, figure: await create(ZOOM), smooth: true })).map(halved),
  };
});

/**
 * Makes a treasure half as large on the map as on screens. Both use the same pictures, so only the file with their
 * positions is changed.
 */
function halved({ path, data }: ArtFile): ArtFile {
  if (!path.endsWith('.json')) return { path, data };
  const frames: Record<string, Rectangle[][]> = JSON.parse(new TextDecoder().decode(data));
  const smaller = Object.entries(frames).map(([action, directions]) => [
    action,
    directions.map((rectangles) => rectangles.map(inHalf)),
  ]);
  return { path, data: new TextEncoder().encode(JSON.stringify(Object.fromEntries(smaller))) };
}

const inHalf = ([x, y, footX, footY, width, height]: Rectangle): FrameRectangle => {
  return [x, y, width, height, 0, 0, 2 * footX, 2 * footY, 0, 1 / ZOOM];
};
