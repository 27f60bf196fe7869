import { expect, it } from 'vitest';
import { colourIcon, plainIcon } from './icons';

it.each([colourIcon, plainIcon])('reports a misspelt icon name in %o', async (icon) => {
  await expect(icon('wofl', 32)).rejects.toThrow('"wofl"');
});
