import { expect, it } from 'vitest';
import { colourIcon, plainIcon } from './icons';

it.each([colourIcon, plainIcon])('reports the misspelt name of an icon for %o', async (icon) => {
  await expect(icon('wofl', 32)).rejects.toThrow('"wofl"');
});
