import type { Canvas } from '@napi-rs/canvas';
import { portrait } from '../figures/cast';

/** Who is on the list of bosses. */
export const bossFaces = Array.from(
  { length: 11 },
  (_, index) => `boss_${String(index + 1).padStart(2, '0')}`,
);

export const paintBossFace = (name: string): Promise<Canvas> => portrait(name, 200, 200);
