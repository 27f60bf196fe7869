import type { Point, Spot, View } from '../View';
import type { Build, Look } from './Look';
import type { Pose } from './pose';

/** One hero in one pose, seen from one side: what all its parts are painted from. */
export interface Hero {
  view: View;
  pose: Pose;
  look: Look;
  build: Build;
}

/** The trunk bends and turns from here on; below stand the legs. */
const HIPS = 30;
const SHOULDERS = 60;

/** How far up the trunk a height is; the head is beyond its end. */
const trunkShare = (up: number): number => Math.max(0, up - HIPS) / (SHOULDERS - HIPS);

/** How far the shoulders have turned the trunk at a height, as an angle. */
export const twistAt = ({ pose }: Hero, up: number): number =>
  pose.twist * Math.min(1, trunkShare(up));

/** How far forwards a height of the body is: its weight is on one foot, and the trunk leans. */
export const aheadAt = ({ pose }: Hero, up: number): number =>
  pose.weight * Math.min(1, up / HIPS) + pose.lean * trunkShare(up) * 18;

/** Where a point of the body is that breathes, leans and turns with it. */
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

/** Where a point of the arms' reach is: it goes along with the shoulders, but a hand and its weapon keep their direction. */
export function inReach(hero: Hero, [side, forward, up]: Point): Spot {
  const { view, pose, build } = hero;
  const ahead = aheadAt(hero, SHOULDERS);
  return view.project([side * build.breadth, forward + ahead, up + pose.rise]);
}
