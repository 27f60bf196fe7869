import type { Canvas } from '@napi-rs/canvas';
import type { BackdropName } from '../places/backdrops';
import { type Mood, paintLandscape, viewOf } from '../places/landscape';
import { paintRaisedBackdrop } from '../places/raisedBackdrop';
import { paintSpeaker } from '../speakers';

/** Names of the bosses that have a picture in the lists of bosses. */
export const bossFaces = [...numbered('boss', 12), ...numbered('elder', 10)];

function numbered(kind: string, count: number): string[] {
  return Array.from(
    { length: count },
    (_, index) => `${kind}_${String(index + 1).padStart(2, '0')}`,
  );
}

export const paintBossFace = (name: string): Promise<Canvas> =>
  paintSpeaker({ name, pose: { direction: 1 } }, { width: 360, height: 360 });

interface BossGround {
  mood: Mood;
  place: BackdropName;
  /** Height of the hill on which the boss stands, in pixels. */
  rise: number;
}

/**
 * Backgrounds of the boss screens: the first one for shared bosses and VIP bosses, the second one for the world boss.
 */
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
