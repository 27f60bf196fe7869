/*
 * Holds one stocky look as plain data: girth 15 at length 20, and a tail that is wider than long.
 */
import type { BeastLook } from './BeastLook';

export const panda: BeastLook = {
  fur: ['#ffffff', '#f1eef6', '#bdb6cf'],
  pale: '#ffffff',
  paws: '#2d2a3a',
  eyes: '#6a7fd0',
  nose: '#2d2a3a',
  fierce: false,
  ears: 'round',
  earColour: '#2d2a3a',
  markings: 'patches',
  marks: '#353145',
  muzzle: 0.45,
  body: { length: 20, girth: 15, legs: 14 },
  tail: { length: 8, width: 11, lift: 5, tip: '#ffffff' },
};
