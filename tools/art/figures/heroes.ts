import type { ArtJob } from '../job';
import { heroActions, standing } from './actions';
import { Cell } from './Cell';
import { descriptor } from './descriptor';
import { HeroBody } from './hero/HeroBody';
import { HeroWeapon } from './hero/HeroWeapon';
import { azure, type Build, type Look, man, rose, woman } from './hero/Look';
import { paintFigure } from './paint-figure';
import type { Direction } from './View';

interface HeroPlan {
  name: string;
  build: Build;
  look: Look;
}

/** A new look is one more line: its name ends in the hero's gender. */
const heroes: HeroPlan[] = [
  { name: 'NA10', build: man, look: azure },
  { name: 'NA11', build: woman, look: rose },
];

const bodyRoom = { side: 90, up: 165, down: 75 };
const weaponRoom = { side: 130, up: 175, down: 70 };

/** Figures of the screens are twice as large and look at the player. */
const SCREEN_ZOOM = 2;
const screenViews: Direction[] = [0, 1, 1, 1, 1];

export const heroJobs: ArtJob[] = heroes.flatMap(({ name, build, look }) => {
  const job = (part: string, paint: ArtJob['paint']): ArtJob => ({
    name: `${name}${part}`,
    sources: ['figures/heroes.ts'],
    definition: { build, look },
    paint,
  });
  return [
    job('', async () => {
      const figure = new HeroBody(new Cell(bodyRoom), build, look);
      const plan = { name, folder: 'n/a', figure, actions: heroActions };
      const { files, height } = await paintFigure(plan);
      return { files, rows: [descriptor(plan, height)] };
    }),
    job('-weapon', () => {
      const figure = new HeroWeapon(new Cell(weaponRoom), build, look, true);
      return paintFigure({ name, folder: 'n/w', figure, actions: heroActions });
    }),
    job('_ui', async () => {
      const screen = { name: `${name}_ui`, actions: standing(heroActions), views: screenViews };
      const figure = new HeroBody(new Cell(bodyRoom, SCREEN_ZOOM), build, look);
      const plan = { ...screen, folder: 'n/a', figure };
      const body = await paintFigure(plan);
      const weapon = await paintFigure({
        ...screen,
        folder: 'n/w',
        figure: new HeroWeapon(new Cell(weaponRoom, SCREEN_ZOOM), build, look, false),
      });
      return { files: [...body.files, ...weapon.files], rows: [descriptor(plan, body.height)] };
    }),
  ];
});
