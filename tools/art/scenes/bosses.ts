import type { Canvas } from '@napi-rs/canvas';

import { type Mood, moods, paintLandscape } from './landscape';
import { paintSpeaker } from './speakers';

/** Who is on the list of bosses, from horns to tail. */
export const bossFaces = Array.from(
  { length: 11 },
  (_, index) => `boss_${String(index + 1).padStart(2, '0')}`,
);

export const paintBossFace = (name: string): Promise<Canvas> =>
  paintSpeaker({ name, pose: { direction: 1 } }, { width: 360, height: 360 });

/** Where they are fought: the shared ones at dusk, the world's in its fire. */
export const bossGrounds = { bossBg2: 'dusk', bossBg3: 'fire' } as const;

export const paintBossGround = (mood: Mood): Canvas =>
  paintLandscape({
    width: 600,
    height: 900,
    sky: moods[mood],
    sun: [0.5, 0.4],
    horizon: 0.5,
    seed: 21,
  });
