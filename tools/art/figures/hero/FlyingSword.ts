import type { Context } from '../../common/canvas';
import { INK, mix } from '../../common/colours';
import { type Place, strokeLine, trace, withGlow } from '../../common/shapes';
import type { View } from '../View';

export interface SwordColours {
  glow: string;
  trim: string;
  grip: string;
}

/** A broad sword that lies flat in the air, its tip ahead; one stands on it to fly. */
export class FlyingSword {
  constructor(
    private readonly view: View,
    private readonly height: number,
    private readonly colours: SwordColours,
    private readonly size = 1,
  ) {}

  paintGlow(context: Context): void {
    const { glow } = this.colours;
    trace(context, this.rim());
    context.fillStyle = glow;
    withGlow(context, glow, 9, () => {
      context.fill();
      context.fill();
    });
  }

  paint(context: Context): void {
    this.paintBlade(context);
    this.paintHilt(context);
  }

  private at(side: number, forward: number): Place {
    return this.view.project([side * this.size, forward * this.size, this.height], 0.55);
  }

  private rim(): Place[] {
    return [
      this.at(0, 64),
      this.at(7, 50),
      this.at(8.5, 30),
      this.at(8, -26),
      this.at(-8, -26),
      this.at(-8.5, 30),
      this.at(-7, 50),
    ];
  }

  /** Two facets that meet in a ridge. */
  private paintBlade(context: Context): void {
    const { glow } = this.colours;
    const rim = this.rim();
    const end = this.at(0, -26);
    trace(context, rim);
    context.fillStyle = mix(glow, '#ffffff', 0.75);
    context.fill();
    trace(context, [...rim.slice(0, 4), end]);
    context.fillStyle = mix(glow, '#3a78c8', 0.25);
    context.fill();
    trace(context, [rim[0]!, end], false);
    strokeLine(context, '#ffffff', 1.2 * this.size);
    trace(context, rim);
    strokeLine(context, mix(glow, INK, 0.7), 1.6 * this.size);
  }

  private paintHilt(context: Context): void {
    const { grip, trim } = this.colours;
    trace(context, [this.at(0, -28), this.at(0, -44)], false);
    strokeLine(context, INK, 6.4 * this.size);
    strokeLine(context, grip, 3.6 * this.size);
    trace(context, [this.at(-14, -26), this.at(14, -26)], false);
    strokeLine(context, INK, 6.6 * this.size);
    strokeLine(context, trim, 3.8 * this.size);
  }
}
