import { expect, it } from 'vitest';
import { colourIcon, plainIcon } from './icons';

it.each([colourIcon, plainIcon])('%o names a misspelt icon', async (icon) => {
  await expect(icon('wofl', 32)).rejects.toThrow('"wofl"');
});
