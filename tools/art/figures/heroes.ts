/*
 * Turns tables of heroes, robes and weapons into units and paint jobs. A plan joins a name with a
 * build and a look; `forBoth` makes a man's and a woman's plan of each robe or weapon, and the job
 * builders add a room, a zoom and a list of actions. Bodies and weapons are separate figures,
 * which agree because they get the same kind of build and look. The tables are filled while the
 * module loads, but a job creates its figures when its `paint` or `rows` is called.
 */
import { Cell } from '../common/Cell';
import type { ArtJob } from '../job';
import { heroActions, standing } from './actions';
import { descriptor } from './descriptor';
import { arms } from './hero/arms';
import { HeroBody } from './hero/HeroBody';
import { HeroWeapon } from './hero/HeroWeapon';
import { azure, type Build, type Look, man, rose, woman } from './hero/Look';
import { crimson, golden, inky, ivory, jade, midnight, peacock, snowy, starry } from './hero/robes';
import { stances } from './hero/stances';
import { figureFiles, paintFigure } from './paintFigure';
import { Radiant } from './Radiant';
import { portrait, type UnitPlan } from './unitJobs';

interface HeroPlan {
  name: string;
  build: Build;
  look: Look;
}

/**
 * The index in this list becomes the gender digit in names: 0 for the man, 1 for the woman.
 * Swapping the entries would swap the digits of all robes and weapons. The list has to stay above
 * those tables, because `forBoth` reads it while they are being filled.
 */
const plain: HeroPlan[] = [
  { name: 'NA10', build: man, look: azure },
  { name: 'NA11', build: woman, look: rose },
];

/** Robes of heroes, one a line. Each is painted for both genders: the last digit of its name is the hero's gender. */
const robes: HeroPlan[] = [
  ...forBoth('robe_01', { ...crimson, hat: 'phoenix', cape: ['#ffb04a', '#a83a1f'] }),
  ...forBoth('robe_02', { ...jade, hat: 'straw' }),
  ...forBoth('robe_03', {
    ...midnight,
    armour: ['#e8eefc', '#6a78a8'],
    cape: ['#5a6ad0', '#1f2460'],
  }),
  ...forBoth('robe_04', { ...ivory, hat: 'official' }),
  ...forBoth('robe_05', { ...golden, hat: 'bird', armour: ['#fff0a8', '#c87818'] }),
  ...forBoth('robe_06', { ...inky, hat: 'hood', cape: ['#e8484a', '#6a1020'] }),
  ...forBoth('robe_07', { ...snowy, armour: ['#ffffff', '#8ac8f0'], back: 'wings' }),
  ...forBoth('robe_08', { ...peacock, hat: 'horns', cape: ['#ffa84a', '#b8501a'] }),
  ...forBoth('robe_09', { ...starry, back: 'halo', cape: ['#ffd86a', '#5a2ab0'] }),
];
const armed: HeroPlan[] = [
  ...forBoth('blade_01', arms.flameSword),
  ...forBoth('blade_02', arms.spear),
  ...forBoth('blade_03', arms.sabre),
  ...forBoth('blade_04', arms.iceSword),
  ...forBoth('blade_05', arms.fan),
  ...forBoth('blade_06', arms.staff),
  ...forBoth('blade_07', arms.flute),
  ...forBoth('blade_08', arms.halberd),
  ...forBoth('blade_09', arms.sunSword),
];

function forBoth(name: string, look: Partial<Look>): HeroPlan[] {
  // `forBoth('robe_02', ...)` gives `robe_02_0` from the man and `robe_02_1` from the woman.
  // Fields that `look` doesn't name keep the values of the plain hero.
  return plain.map((hero, gender) => ({
    ...hero,
    name: `${name}_${gender}`,
    look: { ...hero.look, ...look },
  }));
}

const bodyRoom = { side: 130, up: 200, down: 75 };
/**
 * Larger than the body's room in each direction, for example 190 instead of 130 to the side.
 * Weapons use it on the map and on screens alike.
 */
const weaponRoom = { side: 190, up: 225, down: 125 };
const SCREEN_ZOOM = 2;

export const heroes: UnitPlan[] = [...plain, ...robes].map(({ name, build, look }) => ({
  name,
  actions: heroActions,
  zoom: 1,
  screenZoom: SCREEN_ZOOM,
  front: 0,
  colour: look.robe[1],
  // Each call makes a new figure with its own cell, so figures of different zooms don't share one.
  create: (zoom) => new HeroBody(new Cell(bodyRoom, zoom), build, look),
  createWeapon: (zoom, above = false) =>
    new HeroWeapon(new Cell(weaponRoom, zoom), build, look, above),
  sources: ['figures/hero/HeroBody.ts'],
  definition: { build, look },
}));

/**
 * Number of light rings around an upgraded robe or weapon on screens. The key is the upgrade level at which they
 * appear.
 */
const tiers = { 3: 1, 6: 2 };

/** Jobs that paint upgraded robes and weapons for screens. `robe_01_3_0_ui` is the robe of level 3 on the man. */
export const granderJobs: ArtJob[] = Object.entries(tiers).flatMap(([level, rings]) => [
  ...robes.map((plan) => grander(plan, 'n/a', level, rings)),
  ...armed.map((plan) => grander(plan, 'n/w', level, rings)),
]);

function grander(
  { name, build, look }: HeroPlan,
  folder: 'n/a' | 'n/w',
  level: string,
  rings: number,
): ArtJob {
  const isBody = folder === 'n/a';
  // The name gets the level in front of the gender digit: `robe_01_0` at level 3 is cut to
  // `robe_01_`, then `3`, `_`, `0` and `_ui` follow. This relies on names that end in a single
  // digit.
  const plan = {
    name: `${name.slice(0, -1)}${level}_${name.at(-1)}_ui`,
    folder,
    actions: standing(heroActions),
    front: 0 as const,
    smooth: true,
  };
  // The rings around a robe have the colour of its trim, those around a weapon the colour of its
  // glow. The weapon's rings also reach further, with a radius of 88 instead of 76.
  const colour = isBody ? look.trim : look.glow;
  const radiance = { colour, middle: { x: 0, y: -66 }, radius: isBody ? 76 : 88, rings };
  return {
    name: `${plan.name}${isBody ? '' : '-weapon'}`,
    sources: [
      'figures/paintFigure.ts',
      'figures/Radiant.ts',
      ...(isBody
        ? ['figures/hero/HeroBody.ts']
        : ['figures/hero/HeroWeapon.ts', 'figures/hero/arms.ts']),
    ],
    definition: { build, look, radiance },
    files: figureFiles(plan),
    // Only bodies have a table row. A weapon uses the animations in the row of the hero's body.
    rows: isBody
      ? () => [
          descriptor(
            plan.name,
            plan.actions,
            new HeroBody(new Cell(bodyRoom), build, look),
            SCREEN_ZOOM,
            plan.front,
          ),
        ]
      : undefined,
    paint: () => {
      const figure = isBody
        ? new HeroBody(new Cell(bodyRoom, SCREEN_ZOOM), build, look)
        : new HeroWeapon(new Cell(weaponRoom, SCREEN_ZOOM), build, look, false);
      // `Radiant` wraps the figure and takes its place, so the body and the weapon share this one
      // call.
      return paintFigure({ ...plan, figure: new Radiant(figure, radiance) });
    },
  };
}

/**
 * Jobs that paint heroes in other poses and with other expressions. `robe_01_0_s2_ui` is a hero with this robe or
 * weapon in the pose `s2`.
 */
export const stanceJobs: ArtJob[] = Object.entries(stances).flatMap(([ending, stance]) => {
  // The stance goes into a copy of the build, which reaches both `HeroBody` and `HeroWeapon`, so
  // hand and weapon can take the same pose. The original plans stay unchanged, since each further
  // stance starts from them again.
  const posed = (plan: HeroPlan): HeroPlan => ({
    ...plan,
    name: `${plan.name}_${ending}`,
    build: { ...plan.build, stance },
  });
  // Three stances with 20 bodies and 20 weapons each make 120 jobs.
  return [
    ...[...plain, ...robes].map((plan) => posedBody(posed(plan))),
    ...[...plain, ...armed].map((plan) => weaponOnScreen(posed(plan))),
  ];
});

function posedBody({ name, build, look }: HeroPlan): ArtJob {
  const screen = {
    name: `${name}_ui`,
    folder: 'n/a',
    actions: standing(heroActions),
    front: 0 as const,
    smooth: true,
  };
  const create = (zoom: number) => new HeroBody(new Cell(bodyRoom, zoom), build, look);
  // For `robe_01_0_s2`, the figure is named `robe_01_0_s2_ui` and the portrait is
  // `f/robe_01_0_s2.png`. Both `files` and `paint` put the portrait last; keep the two in step.
  return {
    name: screen.name,
    sources: ['figures/unitJobs.ts', 'figures/paintFigure.ts', 'figures/hero/HeroBody.ts'],
    definition: { build, look },
    files: [...figureFiles(screen), `f/${name}.png`],
    paint: async () => [
      ...(await paintFigure({ ...screen, figure: create(SCREEN_ZOOM) })),
      await portrait({ name, colour: look.robe[1], create }, 'f', 96),
    ],
  };
}

/** Heroes with each robe and each weapon, as the map shows them: first the body, then the weapon. */
export const wardrobe = [...robes, ...armed].map(({ name, build, look }) => ({
  name,
  parts: [
    new HeroBody(new Cell(bodyRoom), build, look),
    new HeroWeapon(new Cell(weaponRoom), build, look, true),
  ],
}));

export const weaponJobs: ArtJob[] = [...plain, ...armed].flatMap(jobsOfWeapon);

/**
 * Returns two jobs for a weapon: one with all actions of a hero for the map, and one with the
 * standing figure for screens.
 */
function jobsOfWeapon(plan: HeroPlan): ArtJob[] {
  const { name, build, look } = plan;
  const map = { name, folder: 'n/w', actions: heroActions };
  return [
    {
      ...madeFrom(plan),
      name: `${name}-weapon`,
      files: figureFiles(map),
      paint: () =>
        paintFigure({
          ...map,
          figure: new HeroWeapon(new Cell(weaponRoom), build, look, true),
        }),
    },
    weaponOnScreen(plan),
  ];
}

function weaponOnScreen(plan: HeroPlan): ArtJob {
  const { name, build, look } = plan;
  const screen = {
    name: `${name}_ui`,
    folder: 'n/w',
    actions: standing(heroActions),
    front: 0 as const,
  };
  // The ending `-weapon` keeps job names distinct. A plain hero in a stance has a body job
  // `NA10_s1_ui` and a weapon job `NA10_s1_ui-weapon`; their pictures differ by folder instead.
  return {
    ...madeFrom(plan),
    name: `${name}_ui-weapon`,
    files: figureFiles(screen),
    // The last argument of `HeroWeapon` is false for screens, whereas the map's job passes true.
    paint: () =>
      paintFigure({
        ...screen,
        figure: new HeroWeapon(new Cell(weaponRoom, SCREEN_ZOOM), build, look, false),
      }),
  };
}

/**
 * Returns the fields that the map and screen jobs of a weapon have in common; callers add name,
 * files and paint. A stance is part of `build`, so the definition differs from pose to pose.
 */
function madeFrom({ build, look }: HeroPlan) {
  return {
    sources: ['figures/paintFigure.ts', 'figures/hero/HeroWeapon.ts', 'figures/hero/arms.ts'],
    definition: { build, look },
  };
}
