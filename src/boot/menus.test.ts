import './features';
import { expect, it } from 'vitest';
import { createWorld } from '#tools/sample-world/index';
import { features } from './steps';

it('the bars of the main screen show a button when its screen is there, and only then', () => {
  const screens = new Set(features.flatMap((feature) => Object.keys(feature.screens ?? {})));
  const wrong = createWorld()
    .of('MenuIcon')
    .filter(({ panel, isshow }) => Boolean(isshow) !== screens.has(panel));
  expect(wrong.map(({ name, panel }) => `${name} (${panel})`)).toEqual([]);
});
