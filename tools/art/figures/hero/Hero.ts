import type { Point, Spot, View } from '../View';
import type { Build, Look } from './Look';
import type { Pose } from './pose';

/** A hero in one pose, seen from one direction. All parts of its picture are painted from these values. */
export interface Hero {
  view: View;
  pose: Pose;
  look: Look;
  build: Build;
}

/** Height of the hips in pixels. The trunk above them bends and rotates; the legs below do not. */
const HIPS = 30;
const SHOULDERS = 60;

/**
 * Converts a height above the feet into a position on the trunk, from 0 at the hips to 1 at the shoulders. The head is
 * above 1.
 */
const trunkShare = (up: number): number => Math.max(0, up - HIPS) / (SHOULDERS - HIPS);

/** Returns how far the trunk is rotated at a height above the feet, as an angle. */
export const twistAt = ({ pose }: Hero, up: number): number =>
  pose.twist * Math.min(1, trunkShare(up));

/** Returns how far the body is ahead of the feet at a height, because the hero shifts its weight and leans forwards. */
export const aheadAt = ({ pose }: Hero, up: number): number =>
  pose.weight * Math.min(1, up / HIPS) + pose.lean * trunkShare(up) * 18;

/** Converts a point of the upright hero into its position in the picture, where the hero breathes, leans and turns. */
export function onBody(hero: Hero, [side, forward, up]: Point): Spot {
  const { view, pose, build } = hero;
  const twist = twistAt(hero, up);
  const [sine, cosine] = [Math.sin(twist), Math.cos(twist)];
  const wide = side * build.breadth;
  return view.project([
    wide * cosine - forward * sine,
    wide * sine + forward * cosine + aheadAt(hero, up),
    up + pose.rise - Math.abs(pose.lean) * trunkShare(up) * 3,
  ]);
}

/** Returns where a hand or weapon is in the picture. It moves with the shoulders, but does not rotate with them. */
export function inReach(hero: Hero, [side, forward, up]: Point): Spot {
  const { view, pose, build } = hero;
  const ahead = aheadAt(hero, SHOULDERS);
  return view.project([side * build.breadth, forward + ahead, up + pose.rise]);
}
