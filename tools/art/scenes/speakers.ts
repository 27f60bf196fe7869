import type { Canvas } from '@napi-rs/canvas';
import { type Pose, portrait } from '../figures/cast';

export interface Speaker {
  name: string;
  pose?: Pose;
}

/** The hero in a dialogue, at its left. All others speak under their own names. */
export const heroesSpeaking: Readonly<Record<string, Speaker>> = {
  male: { name: 'NA10', pose: { direction: 1 } },
  female: { name: 'NA11', pose: { direction: 1 } },
};

/** The hero when a fight is over, by gender. */
export const heroesAfterFight: Readonly<Record<string, Speaker>> = {
  0: { name: 'NA10' },
  1: { name: 'NA11' },
};

export const paintSpeaker = ({ name, pose }: Speaker): Promise<Canvas> =>
  portrait(name, 290, 438, pose);
