import type { Canvas } from '@napi-rs/canvas';
import { portrait } from '../figures/cast';
import { monsters } from '../figures/monsters';

/** Everybody who can speak in a dialogue: `p/dialogue/NAME.png`. The hero stands at the left. */
export const speakers: Readonly<Record<string, () => Promise<Canvas>>> = {
  male: () => portrait('NA10', 290, 438, { direction: 1 }),
  female: () => portrait('NA11', 290, 438, { direction: 1 }),
  ...Object.fromEntries(monsters.map(({ name }) => [name, () => portrait(name, 290, 438)])),
};
