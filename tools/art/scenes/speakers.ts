import type { Canvas } from '@napi-rs/canvas';
import { boundsOf } from '../common/bounds';
import { paintCanvas } from '../common/canvas';
import { type Pose, paintMember, zoomInto } from '../figures/cast';
import { FOOT } from '../maps/props/prop';

export interface Speaker {
  name: string;
  pose?: Pose;
  /** Whether the figure faces left, towards the hero. */
  isMirrored?: boolean;
  /** Whether the figure is drawn without its weapon, as heroes are, because players choose theirs. */
  isUnarmed?: boolean;
}

/** Pictures of the hero, who speaks at the left of a dialogue. Other speakers have pictures with their own names. */
export const heroesSpeaking: Readonly<Record<string, Speaker>> = {
  male: { name: 'NA10', pose: { direction: 1 }, isUnarmed: true },
  female: { name: 'NA11', pose: { direction: 1 }, isUnarmed: true },
};

/** Pictures of the hero after a lost fight, by gender. */
export const heroesAfterFight: Readonly<Record<string, Speaker>> = {
  beaten0: { name: 'beaten_0' },
  beaten1: { name: 'beaten_1' },
};

const ROOM = { width: 290, height: 438 };

/**
 * Paints a whole figure for a dialogue, from head to foot. If it was cut off, the edge would be visible in front of the
 * map.
 */
export async function paintSpeaker(
  { name, pose, isMirrored, isUnarmed }: Speaker,
  room = ROOM,
): Promise<Canvas> {
  const { width, height } = room;
  const zoom = await zoomInto(room, name, pose);
  const whole = paintCanvas(width * 3, height * 3, () => {});
  const foot = { x: width * 1.5, y: height * 2 };
  await paintMember(whole.getContext('2d'), name, foot, zoom, pose, !isUnarmed);
  const { left, top, right, bottom } = boundsOf(whole, 200);
  const scale = Math.min(1, width / (right - left), height / (bottom - top));
  return paintCanvas(width, height, (context) => {
    context.translate(width / 2, height - bottom * scale);
    context.scale(isMirrored ? -scale : scale, scale);
    context.drawImage(whole, -(left + right) / 2, 0);
  });
}

/** Returns a figure that can be placed in a room like an object. */
export async function guest(name: string, height: number, isMirrored = false): Promise<Canvas> {
  const figure = await paintSpeaker(
    { name, pose: { direction: 1 }, isMirrored },
    { width: height * 0.8, height },
  );
  return paintCanvas(figure.width, height + FOOT, (context) => context.drawImage(figure, 0, 0));
}
