import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from '../../common/canvas';
import { paintMember } from '../../figures/cast';
import { plate, sign } from '../../icons/plate';
import type { BackdropName } from '../places/backdrops';
import { type Mood, paintLandscape, viewOf } from '../places/landscape';
import { paintRaisedBackdrop } from '../places/raisedBackdrop';

/** Size of the picture on the longest phones. Shorter ones show its middle part. */
const [WIDTH, HEIGHT] = [600, 910];
/** Height of the hill on which the figures stand, in pixels. */
const RISE = 260;

/** A figure: its name, the position of its feet, and its scale. At scale 1, heroes are 125 pixels high. */
type Actor = readonly [name: string, x: number, y: number, zoom: number];

interface Ground {
  mood: Mood;
  place: BackdropName;
  /** Figures from back to front. */
  actors: readonly Actor[];
}

/** Backgrounds of the dungeons' screens, by name of the picture. */
export const challengeGrounds: Readonly<Record<string, Ground>> = {
  challengefubenBg2: { mood: 'dusk', place: 'ruins', actors: [] },
  challengefubenBg3: {
    mood: 'fire',
    place: 'lair',
    actors: [
      ['boss_06', 300, 590, 1.5],
      ['monster_13_fire', 110, 630, 1.5],
      ['monster_13_fire', 490, 630, 1.5],
      ['monster_53', 190, 710, 1.6],
      ['monster_39', 420, 710, 1.6],
    ],
  },
  challengefubenBg4: {
    mood: 'snow',
    place: 'ice',
    actors: [
      ['monster_24_frost', 90, 590, 1.3],
      ['monster_41', 510, 590, 1.3],
      ['NA11', 300, 670, 2.4],
    ],
  },
};

export async function paintChallenge({ mood, place, actors }: Ground): Promise<Canvas> {
  const landscape = paintLandscape({
    width: WIDTH,
    height: HEIGHT,
    ...viewOf(mood),
    sun: [0.5, 0.4],
    horizon: 0.5,
    seed: 34,
  });
  const picture = paintCanvas(WIDTH, HEIGHT, (context) => context.drawImage(landscape, 0, 0));
  const context = picture.getContext('2d');
  await paintRaisedBackdrop(context, place, RISE);
  for (const [name, x, y, zoom] of actors) await paintMember(context, name, { x, y }, zoom);
  return picture;
}

/** Icons of the three kinds of help in the defence dungeon: a shield, healing and armour. */
export const defenseHelps = {
  buff1: plate(sign('magic-shield', 3)),
  buff2: plate(sign('healing', 2)),
  buff3: plate(sign('stone-wall', 5)),
};
