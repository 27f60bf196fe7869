import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from '../../common/canvas';
import { gradient } from '../../common/shapes';
import { portrait } from '../../figures/cast';
import { glow } from '../../maps/shapes';
import { type BackdropName, paintBackdrop } from '../places/backdrops';
import { type Mood, paintLandscape, viewOf } from '../places/landscape';

const WIDTH = 720;
/** Height of the picture. The notch of a phone and the bar with the currencies hide its upper part. */
const HEIGHT = 405;
const FAR = 0.72;
/** Size of the visible part of the shopkeeper above the counter. */
const BUST = { width: 330, height: 222 };

interface Counter {
  mood: Mood;
  place: BackdropName;
  keeper: string;
}

/** Backgrounds at the top of the shop, each with a shopkeeper behind the counter. The keys are the tabs of the shop. */
export const counters: Readonly<Record<string, Counter>> = {
  mystery: { mood: 'night', place: 'stars', keeper: 'robe_09_0' },
  mall: { mood: 'day', place: 'market', keeper: 'NA11' },
  arena: { mood: 'dawn', place: 'duel', keeper: 'robe_01_0' },
  camp: { mood: 'snow', place: 'camp', keeper: 'NA10' },
  treasure: { mood: 'dusk', place: 'vault', keeper: 'robe_04_1' },
};

export async function paintCounter({ mood, place, keeper }: Counter): Promise<Canvas> {
  const land = { width: WIDTH, height: 900, ...viewOf(mood), sun: [0.3, 0.4], seed: 9 } as const;
  const landscape = paintLandscape(land);
  const picture = paintCanvas(WIDTH, HEIGHT, (context) => context.drawImage(landscape, 0, -200));
  const context = picture.getContext('2d');
  // Make the objects small, so that they are visible below the currencies. The space behind the title at the left stays
  // empty.
  context.save();
  context.translate(WIDTH * 0.2, HEIGHT * (1 - FAR));
  context.scale(FAR, FAR);
  await paintBackdrop(context, place, '商店');
  context.restore();
  glow(context, [210, HEIGHT - 90], 220, [
    [0, 'rgba(255,240,200,.85)'],
    [1, 'rgba(255,240,200,0)'],
  ]);
  const bust = await portrait(keeper, BUST.width, BUST.height);
  context.drawImage(bust, 210 - BUST.width / 2, HEIGHT - BUST.height);
  const shade = ['rgba(20,24,60,0)', 'rgba(20,24,60,.5)'];
  context.fillStyle = gradient(context, [0, HEIGHT - 50], [0, HEIGHT], ...shade);
  context.fillRect(0, 0, WIDTH, HEIGHT);
  return picture;
}
