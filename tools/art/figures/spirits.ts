import { Cell } from '../common/Cell';
import type { ArtJob } from '../job';
import { monsterActions, standing } from './actions';
import { Beast } from './beast/Beast';
import { cubAt, cubs, ringsAt, STAGES } from './beast/cubs';
import { descriptor } from './descriptor';
import type { Pictures } from './Figure';
import { figureFiles, paintFigure } from './paintFigure';
import { Radiant } from './Radiant';

const SCREEN_ZOOM = 2.5;
const room = { side: 145, up: 145, down: 80 };
const actions = standing(monsterActions);

/**
 * Pictures of spirit pets for screens, from upgrade stage 2 on. `spirit_01_5_ui` is the first spirit pet at stage 5.
 */
const grownSpirits = cubs.flatMap((cub, index) =>
  Array.from({ length: STAGES - 1 }, (_, step) => {
    const stage = step + 2;
    const look = cubAt(cub, stage);
    const radiance = {
      colour: look.fur[1],
      middle: { x: 0, y: -34 },
      radius: 76,
      rings: ringsAt(stage),
    };
    return {
      name: `spirit_0${index + 1}_${stage}_ui`,
      definition: { look, radiance },
      beast: (zoom: number) => new Beast(new Cell(room, zoom), look),
      create(zoom: number): Pictures {
        return radiance.rings ? new Radiant(this.beast(zoom), radiance) : this.beast(zoom);
      },
    };
  }),
);

export const spiritJobs: ArtJob[] = grownSpirits.map((spirit) => {
  const { name, definition } = spirit;
  const plan = { name, folder: 'n/a', actions, front: 1 as const, smooth: true };
  return {
    name,
    sources: ['figures/paintFigure.ts', 'figures/Radiant.ts', 'figures/beast/Beast.ts'],
    definition: [definition, SCREEN_ZOOM],
    files: figureFiles(plan),
    rows: () => [descriptor(name, actions, spirit.beast(1), SCREEN_ZOOM, plan.front)],
    paint: () => paintFigure({ ...plan, figure: spirit.create(SCREEN_ZOOM) }),
  };
});
