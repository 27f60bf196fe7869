/*
 * Describes four animals as plain data, without logic. The modules wolf, fox, tiger and panda
 * export objects with equal values, but they are separate objects, so an edit here does not reach
 * the cubs, pets or year beasts that spread those. Identity matters too: the cubs choose long ears
 * by comparing with the fox of its own module.
 */
import type { BeastLook } from './BeastLook';

export const wolf: BeastLook = {
  fur: ['#cfe4ea', '#86a9b8', '#4b6f86'],
  pale: '#f3f5fb',
  paws: '#eef0f6',
  eyes: '#f0b83a',
  nose: '#2c2740',
  fierce: true,
  ears: 'pointed',
  earColour: '#e9b9c0',
  marks: '#3f5f78',
  muzzle: 0.85,
  body: { length: 26, girth: 12, legs: 17 },
  tail: { length: 26, width: 16, lift: 8, tip: '#eef0f6', bushy: true },
};

/** The fox of the old tales, with nine tails. */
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

/**
 * The widest and shortest body of the four, on the lowest legs: girth 15, length 20, legs 14.
 */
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
