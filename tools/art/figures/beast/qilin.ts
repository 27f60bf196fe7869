import type { BeastLook } from './BeastLook';

/** The scaled beast of good luck. */
export const qilin: BeastLook = {
  fur: ['#a8fff0', '#35b8a8', '#16617a'],
  pale: '#fff4d0',
  paws: '#ffd76a',
  eyes: '#ff9a2a',
  nose: '#7a3a2a',
  fierce: false,
  ears: 'pointed',
  earColour: '#ffe9a8',
  markings: 'stripes',
  marks: '#ffd23f',
  muzzle: 0.9,
  body: { length: 32, girth: 13, legs: 17 },
  tail: { length: 40, width: 9, lift: 26, tip: '#ffb52a', bushy: true },
};
