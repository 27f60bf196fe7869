/*
 * Derives pet looks by spreading a base animal and overriding fields, so fields not listed, such
 * as `muzzle`, follow later changes of the base.
 */
import type { BeastLook } from './BeastLook';
import { fox } from './fox';
import { tiger } from './tiger';

/** Animals that accompany the hero, with friendlier faces and their own colours. */

export const whiteTiger: BeastLook = {
  ...tiger,
  fur: ['#ffffff', '#eef2fb', '#a8b4d0'],
  pale: '#ffffff',
  paws: '#ffffff',
  eyes: '#3aa0ff',
  earColour: '#ffd9e0',
  marks: '#3a4260',
  fierce: false,
  body: { length: 24, girth: 13, legs: 15 },
  tail: { length: 26, width: 8, lift: 16, tip: '#3a4260' },
};

/**
 * The nested spread keeps the fox's `lift` and `bushy`; a plain `tail` object would drop them.
 */
export const snowFox: BeastLook = {
  ...fox,
  fur: ['#ffffff', '#e4f1ff', '#9cc4ee'],
  pale: '#ffffff',
  paws: '#bfe0ff',
  eyes: '#4a7dff',
  earColour: '#ffd6ea',
  marks: '#8fb8e8',
  tail: { ...fox.tail, length: 38, width: 17, tip: '#8fd0ff', count: 3 },
};

/**
 * Replaces the tiger's stripes with patches, while the round ears are inherited.
 */
export const panther: BeastLook = {
  ...tiger,
  fur: ['#6f64a8', '#38305e', '#1a1533'],
  pale: '#8d80c0',
  paws: '#241d42',
  eyes: '#ffd23a',
  nose: '#12101f',
  earColour: '#b57ae0',
  markings: 'patches',
  marks: '#221b40',
  fierce: false,
  body: { length: 27, girth: 11, legs: 17 },
  tail: { length: 36, width: 6, lift: 20, tip: '#c79aff' },
};
