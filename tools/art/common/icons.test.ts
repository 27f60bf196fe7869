import { expect, it } from 'vitest';
import { colourIcon, plainIcon } from './icons';

it.each([colourIcon, plainIcon])('%o reports a misspelt name', async (icon) => {
  await expect(icon('wofl', 32)).rejects.toThrow('"wofl"');
});
