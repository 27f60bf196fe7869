import { INK, mix } from '../../common/colours';
import { strokeLine, trace } from '../../common/shapes';
import type { Layer } from '../Layer';
import type { Hero } from './Hero';

export function boots({ view, pose, look }: Hero): Layer[] {
  return [-1, 1].map((side) => {
    const forward = pose.step * side * 15;
    const lifted = Math.max(0, pose.lift * side);
    const hip = view.project([side * 5.5, pose.weight * 0.7, 24]);
    const heel = view.project([side * 6, forward, 5 + lifted * 11]);
    const toe = view.project([side * 6.5, forward + 5.5, 3 + lifted * 9]);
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
