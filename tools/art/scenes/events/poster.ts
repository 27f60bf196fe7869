import type { Canvas } from '@napi-rs/canvas';
import { GOLDEN, writeWords } from '../../common/brush';
import { paintCanvas } from '../../common/canvas';
import { gradient } from '../../common/shapes';
import { portrait } from '../../figures/cast';
import { glow } from '../../maps/shapes';
import { type BackdropName, paintBackdrop } from '../places/backdrops';
import { type Mood, paintLandscape, viewOf } from '../places/landscape';

const [WIDTH, HEIGHT] = [912, 270];
/** Additional space on both sides of the figure, for wings and tails. */
const SIDES = 150;

export interface Poster {
  mood: Mood;
  /** Name of the figure on the poster. Its head and shoulders are visible. */
  actor: string;
  word: string;
  /** Name of the background. */
  place: BackdropName;
}

/** Paints the poster of a race or an event, as wide as the list in which it appears. */
export async function paintPoster({ mood, actor, word, place }: Poster): Promise<Canvas> {
  const land = paintLandscape({
    width: WIDTH,
    height: HEIGHT * 3.4,
    ...viewOf(mood),
    sun: [0.66, 0.36],
    horizon: 0.42,
    seed: 4 + word.charCodeAt(0),
  });
  const person = await portrait(actor, 330, HEIGHT + 60, SIDES);
  const ground = paintCanvas(WIDTH, HEIGHT, (context) => context.drawImage(land, 0, -HEIGHT * 0.9));
  await paintBackdrop(ground.getContext('2d'), place, word);
  return paintCanvas(WIDTH, HEIGHT, (context) => {
    context.drawImage(ground, 0, 0);
    glow(context, [600, 130], 250, [
      [0, 'rgba(255,244,200,.6)'],
      [1, 'rgba(255,236,180,0)'],
    ]);
    context.drawImage(person, 424 - SIDES, 6);
    context.fillStyle = gradient(
      context,
      [0, 0],
      [430, 0],
      'rgba(20,18,60,.7)',
      'rgba(20,18,60,0)',
    );
    context.fillRect(0, 0, 430, HEIGHT);
    writeWords(
      context,
      word,
      { x: 136, y: HEIGHT * 0.42 },
      { size: 128, align: 'left', ...GOLDEN },
    );
  });
}
