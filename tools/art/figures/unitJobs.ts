import { SHEET_SCALE } from '../common/Cell';
import { encodeDrawing } from '../common/canvas';
import type { ArtFile, ArtJob } from '../job';
import { type Action, standing } from './actions';
import { descriptor } from './descriptor';
import type { Figure, Pictures } from './Figure';
import { onRound } from './onRound';
import { figureFiles, paintFigure } from './paintFigure';
import type { Direction } from './View';

/** Describes how to paint a hero, a monster or a pet. */
export interface UnitPlan {
  name: string;
  actions: readonly Action[];
  /** Scale of the figure on the map, and on screens. */
  zoom: number;
  screenZoom: number;
  /** Direction in which the figure faces on screens. */
  front: Direction;
  /** Background colour of the figure's portrait. */
  colour: string;
  create(zoom: number): Figure | Promise<Figure>;
  /** Creates a weapon with separate pictures, which is above the body on the map and below it on screens. */
  createWeapon?(zoom: number, above?: boolean): Pictures;
  /** Scripts that paint the figure. After a change in one of them, or in `definition`, the figure is painted again. */
  sources: string[];
  definition: unknown;
}

/** Returns two jobs: one paints the figure for the map, the other a larger one for screens, with its portrait. */
export function unitJobs(plan: UnitPlan): ArtJob[] {
  const { name, actions, zoom, screenZoom, front, colour } = plan;
  const made = {
    sources: ['figures/unitJobs.ts', ...plan.sources],
    definition: [actions, zoom, screenZoom, front, colour, plan.definition],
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

/** Paints the figure's head on a round background, for portraits and item slots. */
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
