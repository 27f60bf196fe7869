import type { Canvas } from '@napi-rs/canvas';
import { boundsOf } from '../common/bounds';
import { SHEET_SCALE } from '../common/Cell';
import { type Context, paintCanvas } from '../common/canvas';
import type { Place } from '../common/shapes';
import type { Moment } from './actions';
import type { UnitPlan } from './unitJobs';

/**
 * Returns the plans of all heroes, monsters and pets by the names of their pictures, such as "NA10" or "boss_06". The
 * lists are imported only when needed: otherwise, each new figure would change the fingerprint of all pictures that
 * show others, and they would be painted again.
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

/** Pose of a figure. By default, it stands and faces the viewer as on the game's screens. */
export type Pose = Partial<Moment>;

const momentOf = (plan: UnitPlan, pose?: Pose): Moment => ({
  action: 'stand',
  picture: 0,
  pictures: 9,
  direction: plan.front,
  ...pose,
});

/** Paints a figure, usually with its weapon, into a larger picture, with the feet at a point. */
export async function paintMember(
  context: Context,
  name: string,
  { x, y }: Place,
  /** Scale of the figure. At scale 1, heroes are 125 pixels high. */
  zoom: number,
  pose?: Pose,
  isArmed = true,
): Promise<void> {
  const plan = await castMember(name);
  const size = zoom / SHEET_SCALE;
  const weapon = isArmed ? plan.createWeapon?.(size) : undefined;
  for (const part of [weapon, await plan.create(size)]) {
    const picture = part?.paint(momentOf(plan, pose));
    if (part && picture) context.drawImage(picture, x - part.cell.foot.x, y - part.cell.foot.y);
  }
}

/** Returns the scale at which a figure fits into an area of this size. */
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
 * Paints as much of a figure as fits into a picture of this size: with the head near the upper edge, or the feet at the
 * lower one. For cards, lists and dialogues. `sides` is additional space on both sides for wings and tails.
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
