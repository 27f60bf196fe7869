import { INK, mix } from '../../common/colours';
import { strokeLine, trace } from '../../common/shapes';
import type { Layer } from '../Layer';
import type { Point } from '../View';
import type { Hero } from './Hero';

export function boots(hero: Hero): Layer[] {
  return hero.pose.astride ? legsAstride(hero) : legsBelow(hero);
}

/** Returns the legs of a rider, one on each side of the mount. The mount hides the far leg. */
function legsAstride({ view, pose, look }: Hero): Layer[] {
  const at = (point: Point) => view.project(point, 0.42);
  const lifted = pose.rise + 24;
  // The knees are wider apart when the mount faces the viewer, because the mount's head would otherwise hide them.
  const apart = 20 + 12 * Math.max(0, view.cosine - 0.5) * 2;
  return [-1, 1].flatMap((side): Layer[] => {
    const knee = at([side * apart, 11, lifted + 1]);
    if (knee.depth < -8 && !view.fromBehind) return [];
    const hip = at([side * 9, 0, lifted + 5]);
    const heel = at([side * (apart + 2), 1, lifted - 19]);
    const toe = at([side * (apart + 3), 10, lifted - 21]);
    return [
      {
        depth: knee.depth > 0 ? 6 : -6,
        paint(context) {
          trace(context, [knee, heel, toe], false);
          strokeLine(context, INK, 12);
          strokeLine(context, look.boots, 9);
          trace(
            context,
            [
              { x: knee.x - 2, y: knee.y + 2 },
              { x: heel.x - 2, y: heel.y - 3 },
            ],
            false,
          );
          strokeLine(context, mix(look.boots, '#ffffff', 0.3), 1.8);
          trace(context, [hip, knee], false);
          strokeLine(context, mix(look.robe[2], INK, 0.7), 16.5);
          strokeLine(context, mix(look.robe[1], look.robe[2], 0.25), 13.5);
        },
      },
    ];
  });
}

function legsBelow({ view, pose, look }: Hero): Layer[] {
  return [-1, 1].map((side) => {
    // One foot is a little ahead, or it would hide the other one from the side.
    const forward = side * (pose.step * 15 + 4 * view.sine);
    const lifted = Math.max(0, pose.lift * side);
    const hip = view.project([side * 5.5, pose.weight * 0.7, 24]);
    const heel = view.project([side * 7, forward, 5 + lifted * 11]);
    const toe = view.project([side * 7.5, forward + 5.5, 3 + lifted * 9]);
    const shine = [
      { x: heel.x - 2, y: heel.y - 5 },
      { x: hip.x - 2, y: hip.y },
    ];
    return {
      depth: heel.depth * 0.1 - 12,
      paint(context) {
        trace(context, [hip, heel, toe], false);
        strokeLine(context, INK, 11);
        strokeLine(context, look.boots, 8);
        trace(context, shine, false);
        strokeLine(context, mix(look.boots, '#ffffff', 0.28), 1.8);
      },
    };
  });
}
