/*
 * Holds a look without `markings`; the cubs spread it but replace its colours, body and tail with
 * their own.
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
