import type { Canvas } from '@napi-rs/canvas';
import type { BackdropName } from '../places/backdrops';
import { type Mood, paintLandscape, viewOf } from '../places/landscape';
import { paintRaisedBackdrop } from '../places/raisedBackdrop';
import { paintSpeaker } from '../speakers';

/** Who is on the list of bosses, from horns to tail. */
export const bossFaces = Array.from(
  { length: 12 },
  (_, index) => `boss_${String(index + 1).padStart(2, '0')}`,
);

export const paintBossFace = (name: string): Promise<Canvas> =>
  paintSpeaker({ name, pose: { direction: 1 } }, { width: 360, height: 360 });

interface BossGround {
  mood: Mood;
  place: BackdropName;
  /** How high the page shows their feet. */
  rise: number;
}

/** Where they are fought: the shared ones and those for VIPs, and the world's. */
export const bossGrounds: Readonly<Record<string, BossGround>> = {
  bossBg2: { mood: 'dusk', place: 'swords', rise: 250 },
  bossBg3: { mood: 'fire', place: 'lair', rise: 110 },
};

export async function paintBossGround({ mood, place, rise }: BossGround): Promise<Canvas> {
  const picture = paintLandscape({
    width: 600,
    height: 900,
    ...viewOf(mood),
    sun: [0.5, 0.4],
    horizon: 0.5,
    seed: 21,
  });
  await paintRaisedBackdrop(picture.getContext('2d'), place, rise);
  return picture;
}
