import './features';
import { expect, it } from 'vitest';
import { screens } from './screens';
import { features } from './steps';

it('finds the class of every screen that a feature registers by its class name', () => {
  const names = features.flatMap((feature) => Object.values(feature.screens ?? {}));
  const missing = names.filter((type) => typeof type === 'string' && !screens[type]);
  expect(missing).toEqual([]);
});
