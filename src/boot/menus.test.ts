import './features';
import { expect, it } from 'vitest';
import { createWorld } from '#tools/sample-world/index';
import { screens } from './screens';
import { features } from './steps';

it('the bars of the main screen show a button when its screen is there, and only then', () => {
  const screens = new Set(features.flatMap((feature) => Object.keys(feature.screens ?? {})));
  const wrong = createWorld()
    .of('MenuIcon')
    .filter(({ panel, isshow }) => Boolean(isshow) !== screens.has(panel));
  expect(wrong.map(({ name, panel }) => `${name} (${panel})`)).toEqual([]);
});

it('the script of later screens has each that a feature lists by name', () => {
  const names = features.flatMap((feature) => Object.values(feature.screens ?? {}));
  const missing = names.filter((type) => typeof type === 'string' && !screens[type]);
  expect(missing).toEqual([]);
});
