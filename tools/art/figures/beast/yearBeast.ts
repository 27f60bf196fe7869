/*
 * Builds four looks that share one body and differ only in their coat. The spread order decides:
 * tiger first, then the coat, then the fixed fields, so stripes and fierceness come from the
 * tiger. The crouching stance makes `beastPose` lower the standing body by 5 and use the slam
 * attack.
 */
import type { BeastLook } from './BeastLook';
import { tiger } from './tiger';

/**
 * Each coat must have a `mane`, because its first colour becomes the tail's tip; without one,
 * building the look would throw on import.
 */
type Coat = Pick<
  BeastLook,
  'fur' | 'pale' | 'paws' | 'eyes' | 'marks' | 'earColour' | 'mane' | 'horn'
>;

/** A beast from the sea that appears at the end of the year. */
const yearBeast = (coat: Coat): BeastLook => ({
  ...tiger,
  ...coat,
  nose: '#2a1420',
  stance: 'crouching',
  muzzle: 0.7,
  body: { length: 32, girth: 15.5, legs: 17 },
  tail: { length: 34, width: 17, lift: 24, tip: coat.mane![0], bushy: true },
});

export const yearBeasts: readonly BeastLook[] = [
  yearBeast({
    fur: ['#ff8a5a', '#d8341f', '#7a1018'],
    pale: '#ffe2b0',
    paws: '#ffd05a',
    eyes: '#ffe23a',
    marks: '#5a0c14',
    earColour: '#ffc08a',
    mane: ['#ffd23a', '#ff8a1f'],
    horn: '#fff2c8',
  }),
  yearBeast({
    fur: ['#d8f4ff', '#5fb0e8', '#1f4a98'],
    pale: '#ffffff',
    paws: '#e8faff',
    eyes: '#ff5a7a',
    marks: '#1f3f88',
    earColour: '#d8e8ff',
    mane: ['#ffffff', '#9fdcff'],
    horn: '#8ff0ff',
  }),
  yearBeast({
    fur: ['#ffe88a', '#e0a01f', '#8a4a10'],
    pale: '#fff8dc',
    paws: '#fff0b0',
    eyes: '#3affc0',
    marks: '#7a3a10',
    earColour: '#fff0c0',
    mane: ['#5ae0b8', '#1f8a80'],
    horn: '#ff6a4a',
  }),
  yearBeast({
    fur: ['#b88af8', '#6a34c0', '#2c1260'],
    pale: '#f0dcff',
    paws: '#ffb0f0',
    eyes: '#ffe23a',
    marks: '#240c50',
    earColour: '#ffb0f0',
    mane: ['#ff9af0', '#c83ad0'],
    horn: '#ffe23a',
  }),
];
