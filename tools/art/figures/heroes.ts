import { Cell } from '../common/Cell';
import type { ArtJob } from '../job';
import { heroActions, standing } from './actions';
import { HeroBody } from './hero/HeroBody';
import { HeroWeapon } from './hero/HeroWeapon';
import { azure, type Build, type Look, man, rose, woman } from './hero/Look';
import { figureFiles, paintFigure } from './paintFigure';
import { screenViews, type UnitPlan } from './unitJobs';

interface HeroPlan {
  name: string;
  build: Build;
  look: Look;
}

/** A new look is one more line; its name ends in the hero's gender. */
const looks: HeroPlan[] = [
  { name: 'NA10', build: man, look: azure },
  { name: 'NA11', build: woman, look: rose },
];

const bodyRoom = { side: 90, up: 165, down: 75 };
const weaponRoom = { side: 130, up: 175, down: 70 };
const SCREEN_ZOOM = 2;

export const heroes: UnitPlan[] = looks.map(({ name, build, look }) => ({
  name,
  actions: heroActions,
  zoom: 1,
  screenZoom: SCREEN_ZOOM,
  front: 0,
  colour: look.robe[1],
  create: (zoom) => new HeroBody(new Cell(bodyRoom, zoom), build, look),
  createWeapon: (zoom) => new HeroWeapon(new Cell(weaponRoom, zoom), build, look, false),
  sources: ['figures/hero/HeroBody.ts'],
  definition: { build, look },
}));

export const weaponJobs: ArtJob[] = looks.flatMap(jobsOfWeapon);

function jobsOfWeapon({ name, build, look }: HeroPlan): ArtJob[] {
  const made = {
    sources: ['figures/paintFigure.ts', 'figures/hero/HeroWeapon.ts'],
    definition: { build, look },
  };
  const map = { name, folder: 'n/w', actions: heroActions };
  const screen = {
    name: `${name}_ui`,
    folder: 'n/w',
    actions: standing(heroActions),
    views: screenViews(0),
  };
  return [
    {
      ...made,
      name: `${name}-weapon`,
      files: figureFiles(map),
      paint: () =>
        paintFigure({
          ...map,
          figure: new HeroWeapon(new Cell(weaponRoom), build, look, true),
        }),
    },
    {
      ...made,
      name: `${name}_ui-weapon`,
      files: figureFiles(screen),
      paint: () =>
        paintFigure({
          ...screen,
          figure: new HeroWeapon(new Cell(weaponRoom, SCREEN_ZOOM), build, look, false),
        }),
    },
  ];
}
