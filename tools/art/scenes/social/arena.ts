import type { Canvas } from '@napi-rs/canvas';
import { moods } from '../places/landscape';
import { paintStairway } from '../places/stairway';
import { paintClash } from './clash';

const view = { width: 640, sides: 130 };

/** Paints the background of the arena. It moves more slowly than the list of rivals in front of it. */
export const paintArena = (): Canvas =>
  paintStairway({ ...view, height: 1800, sky: moods.dawn, name: '天下第一', top: 0.44 });

export const paintDuel = (): Promise<Canvas> =>
  paintClash(
    { ...view, height: 1500 },
    { name: 'robe_03_0', mood: 'night' },
    { name: 'robe_01_1', mood: 'fire' },
  );
