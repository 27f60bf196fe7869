import type { BeastLook } from './BeastLook';
import { fox } from './fox';
import { tiger } from './tiger';
import { wolf } from './wolf';

type Colours = Pick<BeastLook, 'fur' | 'pale' | 'paws' | 'eyes' | 'marks' | 'earColour'>;

/** Families by their element. */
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

/** Short legs, a small body, and a tail that is too large. */
const young = (beast: BeastLook, colours: Colours): BeastLook => ({
  ...beast,
  ...colours,
  fierce: false,
  body: { ...beast.body, length: 0.7 * beast.body.length, legs: 0.6 * beast.body.legs },
  tail: { ...beast.tail, tip: colours.marks },
});

/** The small spirits that float beside heroes: three of each family. */
export const cubs: readonly BeastLook[] = [fire, frost, wood].flatMap((colours) =>
  [fox, tiger, wolf].map((beast) => young(beast, colours)),
);
