import type { Direction } from './View';

export type ActionName = 'stand' | 'walk' | 'fly' | 'attack';

/** One picture of a figure. */
export interface Moment {
  action: ActionName;
  picture: number;
  /** How many pictures the action has. */
  pictures: number;
  direction: Direction;
}

/** A picture and how long it shows; the last number marks the hit. */
type Step = [picture: number, milliseconds: number, hit?: 1];

/** One action: what is painted, and the order and time in which the game shows it. */
export interface Action {
  name: ActionName;
  /** The numbers under which the game plays it. The first one names the sheet. */
  numbers: [number, ...number[]];
  pictures: number;
  steps: Step[];
  loops: boolean;
}

const evenly = (pictures: number, milliseconds: number): Step[] =>
  Array.from({ length: pictures }, (_, picture) => [picture, milliseconds]);

const walk: Action = {
  name: 'walk',
  numbers: [1],
  pictures: 8,
  steps: evenly(8, 80),
  loops: true,
};

const attack: Action = {
  name: 'attack',
  numbers: [11],
  pictures: 6,
  steps: [
    [0, 60],
    [1, 80],
    [2, 80],
    [3, 70, 1],
    [4, 90],
    [5, 60],
  ],
  loops: false,
};

const breath = evenly(8, 120);

export const heroActions: Action[] = [
  {
    name: 'stand',
    numbers: [0],
    pictures: 9,
    // Three breaths, and a blink at the end of the last.
    steps: [...breath, ...breath, ...breath.slice(0, 7), [8, 120]],
    loops: true,
  },
  walk,
  { name: 'fly', numbers: [3], pictures: 4, steps: evenly(4, 100), loops: true },
  { ...attack, numbers: [11, 12, 13] },
];

export const monsterActions: Action[] = [
  { name: 'stand', numbers: [0], pictures: 8, steps: breath, loops: true },
  walk,
  attack,
];

/** What is left of a figure's actions on a screen. */
export function standing(actions: readonly Action[]): Action[] {
  return actions.filter((action) => action.name === 'stand');
}
