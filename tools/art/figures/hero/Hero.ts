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

/** Where a point of the body is that rises and sinks with the breath. */
export function onBody({ view, pose, build }: Hero, [side, forward, up]: Point): Spot {
  return view.project([side * build.breadth, forward, up + pose.rise]);
}
