import { SHEET_SCALE } from '../common/Cell';
import { encodeDrawing } from '../common/canvas';
import type { ArtFile, ArtJob } from '../job';
import { type Action, standing } from './actions';
import { descriptor } from './descriptor';
import type { Figure, Pictures } from './Figure';
import { onRound } from './onRound';
import { figureFiles, paintFigure } from './paintFigure';
import type { Direction } from './View';

/** A hero, a monster or a pet. */
export interface UnitPlan {
  name: string;
  actions: readonly Action[];
  /** How much larger than drawn it is on the map, and on the screens that show it off. */
  zoom: number;
  screenZoom: number;
  /** The side that it shows to the player on a screen. */
  front: Direction;
  /** The ground of its portrait. */
  colour: string;
  create(zoom: number): Figure | Promise<Figure>;
  /** What it holds in its hand, where that is painted apart: over the body on the map, under it on screens. */
  createWeapon?(zoom: number, above?: boolean): Pictures;
  /** The scripts that paint it; its own colours and measures are the definition. */
  sources: string[];
  definition: unknown;
}

/** One job for the map, and one for the screens with the larger figure and the portrait. */
export function unitJobs(plan: UnitPlan): ArtJob[] {
  const { name, actions, zoom, screenZoom, front, colour } = plan;
  const made = {
    sources: ['figures/unitJobs.ts', ...plan.sources],
    definition: [zoom, screenZoom, front, colour, plan.definition],
  };
  const map = { name, folder: 'n/a', actions, smooth: zoom > 1.5 };
  const screen = {
    name: `${name}_ui`,
    folder: 'n/a',
    actions: standing(actions),
    front,
    smooth: true,
  };
  return [
    {
      ...made,
      name,
      files: figureFiles(map),
      rows: async () => [descriptor(name, actions, await plan.create(1), zoom)],
      paint: async () => paintFigure({ ...map, figure: await plan.create(zoom) }),
    },
    {
      ...made,
      name: screen.name,
      files: [...figureFiles(screen), `f/${name}.png`, `i/${name}.png`],
      rows: async () => [
        descriptor(screen.name, screen.actions, await plan.create(1), screenZoom, front),
      ],
      paint: async () => [
        ...(await paintFigure({ ...screen, figure: await plan.create(screenZoom) })),
        await portrait(plan, 'f', 96),
        await portrait(plan, 'i', 68),
      ],
    },
  ];
}

/** Its head on a round ground: among the faces, and as the icon of a slot. */
export async function portrait(
  { name, colour, create }: Pick<UnitPlan, 'name' | 'colour' | 'create'>,
  folder: 'f' | 'i',
  size: number,
): Promise<ArtFile> {
  const scale = (size * 0.35) / (await create(1)).head().radius;
  const figure = await create(scale / SHEET_SCALE);
  const picture = figure.paint({ action: 'stand', picture: 0, pictures: 7, direction: 0 })!;
  const { x, y } = figure.head();
  const { foot } = figure.cell;
  const round = onRound(size, colour, (context) =>
    context.drawImage(
      picture,
      size / 2 - (foot.x + x * scale),
      (size / 2) * 1.08 - (foot.y + y * scale),
    ),
  );
  return { path: `${folder}/${name}.png`, data: await encodeDrawing(round) };
}
