/*
 * Paints a flying sword and the light around it. Both steps build the sword from the same view and
 * colours, so the light fits the blade.
 */
import { fade } from '../../common/colours';
import { strokeLine, trace, withGlow } from '../../common/shapes';
import { FlyingSword } from '../hero/FlyingSword';
import type { View } from '../View';
import type { MountPainter } from './Mount';

const colours = { glow: '#ffc24a', trim: '#fff0b8', grip: '#c23a3a' };

const swordIn = (view: View) => new FlyingSword(view, 0, colours, 1.5);

/** A large sword with streaks of light behind it. */
export const greatSword: MountPainter = {
  paint(context, view) {
    swordIn(view).paint(context);
  },
  glow(context, view, phase) {
    swordIn(view).paintGlow(context);
    withGlow(context, colours.glow, 6, () => {
      for (const side of [-1, 0, 1]) {
        // Each streak starts 66 units behind the centre, and its length varies between 18 and 34,
        // out of step with the others.
        const length = 26 + 8 * Math.sin(phase + side * 2);
        const start = view.project([side * 9, -66, 0], 0.55);
        const end = view.project([side * 11, -66 - length, 0], 0.55);
        trace(context, [start, end], false);
        strokeLine(context, fade(colours.glow, 0.7), 3);
      }
    });
  },
};
