import type { BeastLook } from './BeastLook';

/** A scaled animal of good luck with antlers and burning feet. */
export const qilin: BeastLook = {
  fur: ['#8af0e0', '#1f9fa0', '#0f4a6a'],
  pale: '#ffe9b0',
  paws: '#ffd76a',
  eyes: '#ff8a1a',
  nose: '#7a3a2a',
  fierce: true,
  ears: 'pointed',
  earColour: '#ffe9a8',
  markings: 'scales',
  marks: '#ffd65a',
  mane: ['#ffb52a', '#f0501f', 0.62],
  antlers: '#ffdf7a',
  blaze: ['#fff6b0', '#ffa52a', '#f0401f'],
  muzzle: 1,
  body: { length: 34, girth: 13, legs: 21 },
  tail: { length: 30, width: 12, lift: 26, tip: '#f0501f', burns: true },
};
