import { Cell } from '../common/Cell';
import type { ArtJob } from '../job';
import { heroActions, standing } from './actions';
import { HeroBody } from './hero/HeroBody';
import { HeroWeapon } from './hero/HeroWeapon';
import { azure, type Build, type Look, man, rose, weapons, woman } from './hero/Look';
import { crimson, ivory, jade, midnight } from './hero/robes';
import { figureFiles, paintFigure } from './paintFigure';
import type { UnitPlan } from './unitJobs';

interface HeroPlan {
  name: string;
  build: Build;
  look: Look;
}

const plain: HeroPlan[] = [
  { name: 'NA10', build: man, look: azure },
  { name: 'NA11', build: woman, look: rose },
];

/** A new robe or weapon is one more line. Each is painted for both; the name ends in the hero's gender. */
const robes: HeroPlan[] = [
  ...forBoth('robe_01', { ...crimson, hat: 'phoenix', cape: ['#ffb04a', '#a83a1f'] }),
  ...forBoth('robe_02', { ...jade, hat: 'straw' }),
  ...forBoth('robe_03', {
    ...midnight,
    armour: ['#e8eefc', '#6a78a8'],
    cape: ['#5a6ad0', '#1f2460'],
  }),
  ...forBoth('robe_04', { ...ivory, hat: 'official' }),
];
const arms: HeroPlan[] = [
  ...forBoth('blade_01', { weapon: weapons.greatsword, glow: '#ff9a4a' }),
  ...forBoth('blade_02', { weapon: weapons.spear, glow: '#8fffc0' }),
  ...forBoth('blade_03', { weapon: weapons.sabre, glow: '#c89aff' }),
];

function forBoth(name: string, look: Partial<Look>): HeroPlan[] {
  return plain.map((hero, gender) => ({
    ...hero,
    name: `${name}_${gender}`,
    look: { ...hero.look, ...look },
  }));
}

const bodyRoom = { side: 90, up: 165, down: 75 };
const weaponRoom = { side: 165, up: 205, down: 105 };
const SCREEN_ZOOM = 2;

export const heroes: UnitPlan[] = [...plain, ...robes].map(({ name, build, look }) => ({
  name,
  actions: heroActions,
  zoom: 1,
  screenZoom: SCREEN_ZOOM,
  front: 0,
  colour: look.robe[1],
  create: (zoom) => new HeroBody(new Cell(bodyRoom, zoom), build, look),
  createWeapon: (zoom, above = false) =>
    new HeroWeapon(new Cell(weaponRoom, zoom), build, look, above),
  sources: ['figures/hero/HeroBody.ts'],
  definition: { build, look },
}));

export const weaponJobs: ArtJob[] = [...plain, ...arms].flatMap(jobsOfWeapon);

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
    front: 0 as const,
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
