import type { Canvas } from '@napi-rs/canvas';
import { boundsOf } from '../common/bounds';
import { SHEET_SCALE } from '../common/Cell';
import { type Context, paintCanvas } from '../common/canvas';
import type { Place } from '../common/shapes';
import type { Moment } from './actions';
import type { UnitPlan } from './unitJobs';

/**
 * All heroes, monsters and pets by the names of their pictures, for instance "NA10" or "boss_06". They are loaded here
 * and not above, so that a new one doesn't count as a change of all pictures that show others.
 */
export async function loadCast(): Promise<Map<string, UnitPlan>> {
  const { heroes } = await import('./heroes');
  const { monsters } = await import('./monsters');
  const { guests } = await import('./guests');
  return new Map([...heroes, ...monsters, ...guests].map((plan) => [plan.name, plan]));
}

async function castMember(name: string): Promise<UnitPlan> {
  const cast = await loadCast();
  const plan = cast.get(name);
  if (!plan) throw new Error(`Nobody is named "${name}"; there are ${[...cast.keys()].join(', ')}`);
  return plan;
}

/** How somebody stands there; usually as screens show it. */
export type Pose = Partial<Moment>;

const momentOf = (plan: UnitPlan, pose?: Pose): Moment => ({
  action: 'stand',
  picture: 0,
  pictures: 9,
  direction: plan.front,
  ...pose,
});

/** Paints somebody of the cast, weapon in hand, with the feet on a place of any larger picture. */
export async function paintMember(
  context: Context,
  name: string,
  { x, y }: Place,
  /** How many pixels one of the figure's own takes; heroes are 125 high. */
  zoom: number,
  pose?: Pose,
): Promise<void> {
  const plan = await castMember(name);
  const size = zoom / SHEET_SCALE;
  for (const part of [plan.createWeapon?.(size), await plan.create(size)]) {
    const picture = part?.paint(momentOf(plan, pose));
    if (part && picture) context.drawImage(picture, x - part.cell.foot.x, y - part.cell.foot.y);
  }
}

/** The zoom that lets somebody fill a space of this size, from head to foot and from side to side. */
export async function zoomInto(
  { width, height }: { width: number; height: number },
  name: string,
  pose?: Pose,
): Promise<number> {
  const plan = await castMember(name);
  const picture = (await plan.create(1 / SHEET_SCALE)).paint(momentOf(plan, pose))!;
  const { left, top, right, bottom } = boundsOf(picture, 200);
  return Math.min(width / (right - left), height / (bottom - top));
}

/**
 * As much of somebody as fits into a picture of this size: the head near its upper edge, or the feet
 * on the lower one. For cards, lists and dialogues. `sides` is additional room on the left and right, for wings and tails.
 */
export async function portrait(
  name: string,
  width: number,
  height: number,
  sides = 0,
): Promise<Canvas> {
  const { x, y, radius } = (await (await castMember(name)).create(1)).head();
  const zoom = Math.min(
    (width * 0.29) / radius,
    await zoomInto({ width: width * 1.15, height: height * 1.2 }, name),
  );
  const picture = paintCanvas(width + 2 * sides, height, () => {});
  const foot = {
    x: picture.width / 2 - x * zoom,
    y: Math.max(height * 0.08 + (radius * 1.5 - y) * zoom, height - 16 * zoom),
  };
  await paintMember(picture.getContext('2d'), name, foot, zoom);
  return picture;
}
