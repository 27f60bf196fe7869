/*
 * Compares the digests with those of Node's own implementation.
 */
import { createHash } from 'node:crypto';
import { expect, it } from 'vitest';
import { md5 } from './md5';

// 55 bytes still fit into one block with the padding; 56 need two.
it.each(['', 'a', '云无尘', 'x'.repeat(55), 'x'.repeat(56), 'x'.repeat(1000)])(
  'calculates the MD5 hash of %j',
  (text) => {
    expect(md5(text)).toBe(createHash('md5').update(text).digest('hex'));
  },
);
