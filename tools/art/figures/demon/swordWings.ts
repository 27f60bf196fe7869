import type { Moment } from '../actions';
import { foePose } from '../foe/foePose';
import { Model } from '../foe/Model';
import { addSword } from '../foe/sword';
import type { Layer } from '../Layer';
import type { View } from '../View';

/** Wings made of blades that open in an attack. */
export function swordWings(view: View, moment: Moment, rise: number): Layer[] {
  const pose = foePose(moment);
  const { phase, strike } = pose;
  const model = new Model(view, { ...pose, ahead: 0, jump: 0, lean: 0, stretch: 1, rise });
  const open = 1 + Math.abs(strike) * 0.14 + Math.sin(phase) * 0.03;
  for (const side of [-1, 1]) {
    for (const [feather, long] of [62, 56, 48, 40].entries()) {
      // Blades are placed by their angle from straight down; the longest ones point up.
      const angle = side * (2.45 - feather * 0.42) * open;
      const reach = 20 + feather * 2;
      const aside = Math.sin(angle) * reach;
      const place = [
        aside * view.cosine,
        aside * view.sine - 16,
        62 - Math.cos(angle) * reach,
      ] as const;
      addSword(model, place, { wide: 6.5, long, angle, near: -30 - feather });
    }
  }
  return model.layers;
}
