import type { Point, Spot, View } from '../View';
import type { Build, Look } from './Look';
import type { Pose } from './pose';

/** A hero in one pose and direction, which all its parts are painted from. */
export interface Hero {
  view: View;
  pose: Pose;
  look: Look;
  build: Build;
}

/** Height of the hips. The trunk above bends and rotates, the legs below do not. */
const HIPS = 30;
const SHOULDERS = 60;

/** Returns the position of a height on the trunk. The head is beyond its end. */
const trunkShare = (up: number): number => Math.max(0, up - HIPS) / (SHOULDERS - HIPS);

/** Returns the rotation of the trunk at a height, as an angle. */
export const twistAt = ({ pose }: Hero, up: number): number =>
  pose.twist * Math.min(1, trunkShare(up));

/**
 * Returns how far a height of the body is ahead of the feet, because of the weight on one foot and the inclination of
 * the trunk.
 */
export const aheadAt = ({ pose }: Hero, up: number): number =>
  pose.weight * Math.min(1, up / HIPS) + pose.lean * trunkShare(up) * 18;

/** Returns the present position of a point of the body, which breathes, leans and rotates. */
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

/** Returns the present position of a hand or weapon. It moves with the shoulders but keeps its direction. */
export function inReach(hero: Hero, [side, forward, up]: Point): Spot {
  const { view, pose, build } = hero;
  const ahead = aheadAt(hero, SHOULDERS);
  return view.project([side * build.breadth, forward + ahead, up + pose.rise]);
}
