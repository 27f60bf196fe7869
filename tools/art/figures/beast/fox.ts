import type { BeastLook } from './BeastLook';

/** A fox with nine tails. */
export const fox: BeastLook = {
  fur: ['#ffc078', '#ff8f3d', '#d4541f'],
  pale: '#fff4e6',
  paws: '#5a2f2a',
  eyes: '#3fae8a',
  nose: '#3a2030',
  fierce: false,
  ears: 'pointed',
  earColour: '#ffe3cf',
  marks: '#7a3a2a',
  muzzle: 0.8,
  body: { length: 22, girth: 10.5, legs: 15 },
  tail: { length: 34, width: 15, lift: 16, tip: '#fff4e6', bushy: true, count: 9 },
};
