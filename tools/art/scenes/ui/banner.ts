import type { Canvas } from '@napi-rs/canvas';
import { GOLDEN, writeWords } from '../../common/brush';
import { paintCanvas } from '../../common/canvas';
import { gradient } from '../../common/shapes';
import { type Pose, paintMember, zoomInto } from '../../figures/cast';
import { glow } from '../../maps/shapes';
import { type BackdropName, paintBackdrop } from '../places/backdrops';
import { type Mood, moods, paintLandscape, viewOf } from '../places/landscape';

const WIDTH = 720;
const HEIGHT = 405;

/** A figure on a banner, given by its name. It stands unless a pose is given, too. */
type Actor = string | { name: string; pose: Pose };

export interface Banner {
  mood: Mood;
  actors: { name: string; pose?: Pose }[];
  word?: string;
  /** Name of the objects in the foreground. Without it, there is only the landscape. */
  place?: BackdropName;
}

/**
 * Describes a wide picture for the top of an event, a chapter or a result: a landscape, one or two figures at the
 * right, and a word at the left unless the screen itself writes one there.
 *
 *     banner('dusk', ['boss_06'])
 *     banner('night', ['NA10', 'NA11'], '同心', 'grove')
 */
export function banner(
  mood: Mood,
  actors: readonly Actor[],
  word?: string,
  place?: BackdropName,
): Banner {
  const posed = actors.map((actor) => (typeof actor === 'string' ? { name: actor } : actor));
  return { mood, actors: posed, word, place };
}

export async function paintBanner({ mood, actors, word, place }: Banner): Promise<Canvas> {
  const picture = paintGround(mood);
  const context = picture.getContext('2d');
  if (place) await paintBackdrop(context, place, word);
  for (const [index, { name, pose }] of actors.entries()) {
    const x = WIDTH * (0.68 + (index - (actors.length - 1) / 2) * 0.24);
    const space = { width: WIDTH * (actors.length > 1 ? 0.23 : 0.46), height: HEIGHT * 0.56 };
    const zoom = await zoomInto(space, name, pose);
    await paintMember(context, name, { x, y: HEIGHT * 0.9 }, zoom, pose);
  }
  context.fillStyle = gradient(
    context,
    [0, HEIGHT * 0.6],
    [0, HEIGHT],
    'rgba(20,24,60,0)',
    'rgba(20,24,60,.55)',
  );
  context.fillRect(0, 0, WIDTH, HEIGHT);
  if (word) {
    // The word keeps a distance from the edge, because screens that extend behind a phone's notch cut off the sides of
    // the picture.
    writeWords(context, word, { x: 84, y: HEIGHT * 0.6 }, { size: 84, align: 'left', ...GOLDEN });
  }
  return picture;
}

/** Paints a landscape with mountains and mist that is higher than the banner, and keeps only its middle part. */
function paintGround(mood: Mood): Canvas {
  const landscape = paintLandscape({
    width: WIDTH,
    height: HEIGHT * 2.4,
    ...viewOf(mood),
    sun: [0.74, 0.33],
    horizon: 0.46,
    seed: 8 + Object.keys(moods).indexOf(mood),
  });
  return paintCanvas(WIDTH, HEIGHT, (context) => {
    context.drawImage(landscape, 0, -HEIGHT * 0.66);
    glow(context, [WIDTH * 0.72, HEIGHT * 0.55], HEIGHT * 0.7, [
      [0, 'rgba(255,240,200,.5)'],
      [1, 'rgba(255,240,200,0)'],
    ]);
  });
}
