import type { Direction } from './View';

/**
 * Names of the actions of heroes, monsters and mounts. A hero flies on its own sword, rides on an animal, and glides
 * when it stands on another mount, such as a cloud.
 */
export type ActionName = 'stand' | 'walk' | 'fly' | 'ride' | 'glide' | 'attack';

/** One picture of a figure's animation. */
export interface Moment {
  action: ActionName;
  picture: number;
  /** Number of pictures of the action. */
  pictures: number;
  direction: Direction;
}

/**
 * Number of a picture, and for how many milliseconds it is visible. A 1 at the end marks the moment when an attack
 * hits.
 */
type Step = [picture: number, milliseconds: number, hit?: 1];

/** An action with its pictures, their order and their timing. */
export interface Action {
  name: ActionName;
  /** Number under which the game plays the action, which is also the name of its sheet. */
  number: number;
  pictures: number;
  steps: Step[];
  loops: boolean;
  /** Actions with other numbers that use pictures of the same sheet. */
  others?: Record<number, Step[]>;
}

const evenly = (pictures: number, milliseconds: number): Step[] =>
  Array.from({ length: pictures }, (_, picture) => [picture, milliseconds]);

/** Returns the steps of an attack: six pictures, of which the fourth hits. */
const blow = (first: number): Step[] => [
  [first, 60],
  [first + 1, 80],
  [first + 2, 80],
  [first + 3, 70, 1],
  [first + 4, 90],
  [first + 5, 60],
];

/** Steps of a slow and heavy attack. */
const heavyBlow: Step[] = [
  [0, 80],
  [1, 130],
  [2, 210],
  [3, 100, 1],
  [4, 210],
  [5, 110],
];

/**
 * Returns the animation of a standing figure: three breaths, with a blink at the end of the last one. The picture of
 * the blink is the one after those of a breath.
 */
function stand(breaths: number, milliseconds: number): Action {
  const breath = evenly(breaths, milliseconds);
  return {
    name: 'stand',
    number: 0,
    pictures: breaths + 1,
    steps: [...breath, ...breath, ...breath.slice(0, -1), [breaths, milliseconds]],
    loops: true,
  };
}

function walk(pictures: number, milliseconds: number): Action {
  const steps = evenly(pictures, milliseconds);
  return { name: 'walk', number: 1, pictures, steps, loops: true };
}

/** Number of pictures of a riding animation, in which a mount makes one jump together with its rider. */
export const STRIDE = 8;
export const gallop = evenly(STRIDE, 65);

export const heroActions: Action[] = [
  stand(8, 120),
  walk(8, 80),
  { name: 'fly', number: 3, pictures: 4, steps: evenly(4, 100), loops: true },
  {
    name: 'ride',
    number: 5,
    pictures: STRIDE,
    steps: gallop,
    loops: true,
  },
  {
    name: 'glide',
    number: 6,
    pictures: STRIDE,
    steps: gallop,
    loops: true,
    // The number under which the game lets a rider stand on a mount
    others: { 4: gallop },
  },
  {
    name: 'attack',
    number: 11,
    pictures: 18,
    steps: blow(0),
    loops: false,
    others: { 12: blow(6), 13: blow(12) },
  },
];

export const monsterActions: Action[] = [
  stand(6, 160),
  walk(6, 100),
  { name: 'attack', number: 11, pictures: 6, steps: blow(0), loops: false },
];

/** Actions of large monsters, whose attacks are slower. */
export const lordActions: Action[] = monsterActions.map((action) =>
  action.name === 'attack' ? { ...action, steps: heavyBlow } : action,
);

/** Returns the phase of a picture in its action as an angle. The last picture leads back to the first. */
export function phaseOf(moment: Moment): number {
  const { action, picture, pictures } = moment;
  const count = action === 'stand' ? pictures - 1 : pictures;
  return ((blinks(moment) ? picture - 1 : picture) / count) * 2 * Math.PI;
}

/** Returns whether a standing figure blinks, which it does in the picture after its last breath. */
export function blinks({ action, picture, pictures }: Moment): boolean {
  return action === 'stand' && picture === pictures - 1;
}

/** Returns the actions of a figure in the user interface, where it only stands. */
export function standing(actions: readonly Action[]): Action[] {
  return actions.filter((action) => action.name === 'stand');
}
