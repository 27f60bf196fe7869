import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { GOLD } from '../../common/colours';
import { DIGITS } from '../../common/fonts';
import { gradient } from '../../common/shapes';
import { paintMember, zoomInto } from '../../figures/cast';
import { glow, polygon } from '../../maps/shapes';
import { type Fair, paintFair } from './fair';

const [WIDTH, HEIGHT] = [720, 640];
const FOOT = 600;
/**
 * Steps of the podium: horizontal position, height and number. The third place is listed first and the first place
 * last, because the winner is painted in front of the others.
 */
const steps = [
  [178, 104, '3'],
  [542, 132, '2'],
  [360, 178, '1'],
] as const;

/** Paints three figures on a podium at a festival, the first place in the middle. */
export async function paintPodium(
  fair: Fair,
  [first, second, third]: readonly [string, string, string],
): Promise<Canvas> {
  const town = paintFair(fair);
  const picture = paintCanvas(WIDTH, HEIGHT, (context) => {
    context.drawImage(town, 0, -150);
    glow(context, [360, 330], 330, [
      [0, 'rgba(255,236,170,.85)'],
      [1, 'rgba(255,210,120,0)'],
    ]);
  });
  const context = picture.getContext('2d');
  for (const [index, name] of [third, second, first].entries()) {
    const [x, height, place] = steps[index]!;
    paintStep(context, x, height, place);
    const zoom = await zoomInto({ width: 240, height: index === 2 ? 262 : 218 }, name);
    await paintMember(context, name, { x, y: FOOT - height - 2 }, zoom);
  }
  return picture;
}

/** Paints a banner for the top of a screen: a figure at the right, in front of a festival. */
export async function paintGuest(fair: Fair, name: string): Promise<Canvas> {
  const town = paintFair(fair);
  const picture = paintCanvas(WIDTH, 405, (context) => {
    context.drawImage(town, 0, -390);
    glow(context, [500, 250], 260, [
      [0, 'rgba(255,236,170,.8)'],
      [1, 'rgba(255,210,120,0)'],
    ]);
  });
  const zoom = await zoomInto({ width: 220, height: 232 }, name);
  await paintMember(picture.getContext('2d'), name, { x: 490, y: 374 }, zoom);
  return picture;
}

function paintStep(context: Context, x: number, height: number, place: string): void {
  const [half, top] = [96, FOOT - height];
  context.fillStyle = gradient(context, [0, top - 18], [0, top + 12], '#fff0b8', '#f0b43c');
  polygon(
    context,
    [x - half + 16, top - 20],
    [x + half - 16, top - 20],
    [x + half, top + 8],
    [x - half, top + 8],
  );
  context.fill();
  context.fillStyle = gradient(context, [0, top], [0, FOOT + 40], '#e8482f', '#7a1424');
  context.fillRect(x - half, top + 8, half * 2, height + 40);
  context.fillStyle = GOLD;
  context.fillRect(x - half, top + 8, half * 2, 7);
  context.font = `64px "${DIGITS}"`;
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.fillStyle = gradient(context, [0, top + 30], [0, top + 90], '#fff6c8', '#ffb52a');
  context.fillText(place, x, top + 62);
}
