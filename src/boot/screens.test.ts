import './features';
import { expect, it } from 'vitest';
import { screens } from './screens';
import { features } from './steps';

it('the script of later screens has each that a feature lists by name', () => {
  const names = features.flatMap((feature) => Object.values(feature.screens ?? {}));
  const missing = names.filter((type) => typeof type === 'string' && !screens[type]);
  expect(missing).toEqual([]);
});
