import type { BeastLook } from './BeastLook';
import { fox } from './fox';
import { tiger } from './tiger';
import { wolf } from './wolf';

type Colours = Pick<BeastLook, 'fur' | 'pale' | 'paws' | 'eyes' | 'marks' | 'earColour'>;

/** Colours of spirit pets whose element is fire. `frost` and `wood` are the other two elements. */
const fire: Colours = {
  fur: ['#ffd08a', '#ff7a3a', '#b8301f'],
  pale: '#fff0c8',
  paws: '#ffe0a0',
  eyes: '#5a1a10',
  marks: '#c8341f',
  earColour: '#ffb0a0',
};
const frost: Colours = {
  fur: ['#ffffff', '#bfe4ff', '#6fa4e0'],
  pale: '#ffffff',
  paws: '#f0faff',
  eyes: '#2a5ac8',
  marks: '#5a8fd8',
  earColour: '#d8c8ff',
};
const wood: Colours = {
  fur: ['#f0ffc8', '#9fe07a', '#3f9a5a'],
  pale: '#fbffe8',
  paws: '#e8ffd0',
  eyes: '#1f5a3a',
  marks: '#2f8a4a',
  earColour: '#ffd0e0',
};

/** Returns a young animal: a large head on short legs, with a flame as tail. */
const young = (beast: BeastLook, colours: Colours): BeastLook => ({
  ...beast,
  ...colours,
  fierce: false,
  ears: beast === fox ? 'long' : beast.ears,
  body: { length: 13, girth: 10, legs: 8 },
  tail: { length: 40, width: 12, lift: 16, tip: colours.marks, burns: true },
});

/** Spirit pets, the small animals that float beside heroes: a fox, a tiger and a wolf for each element */
export const cubs: readonly BeastLook[] = [fire, frost, wood].flatMap((colours) =>
  [fox, tiger, wolf].map((beast) => young(beast, colours)),
);

const tails = (count: number) => (cub: BeastLook) => ({ tail: { ...cub.tail, count } });

/**
 * Changes in the look of a spirit pet at each upgrade stage after the first one. Stage 6 and the last stage also add
 * rings of light around the pet.
 */
const additions: readonly ((cub: BeastLook) => Partial<BeastLook>)[] = [
  () => ({ bell: '#ffe27a' }),
  () => ({ horn: '#ffd24a' }),
  tails(3),
  () => ({ adornment: 'wings' }),
  () => ({}),
  tails(5),
  tails(7),
  () => ({}),
];
export const STAGES = additions.length + 1;

export const cubAt = (cub: BeastLook, stage: number): BeastLook =>
  Object.assign({}, cub, ...additions.slice(0, stage - 1).map((add) => add(cub)));

export const ringsAt = (stage: number): number => Number(stage >= 6) + Number(stage >= STAGES);
