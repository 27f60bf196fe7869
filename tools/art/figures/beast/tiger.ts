/*
 * Holds the striped look that pets, cubs and year beasts spread; changed fields reach those that
 * don't override them.
 */
import type { BeastLook } from './BeastLook';

export const tiger: BeastLook = {
  fur: ['#ffd07a', '#ffa23a', '#d96a1c'],
  pale: '#fff6e6',
  paws: '#fff1dd',
  eyes: '#e8c23a',
  nose: '#d2606a',
  fierce: true,
  ears: 'round',
  earColour: '#ffe3cf',
  markings: 'stripes',
  marks: '#4a2b28',
  muzzle: 0.5,
  body: { length: 28, girth: 13.5, legs: 16 },
  tail: { length: 24, width: 7, lift: 14, tip: '#4a2b28' },
};
