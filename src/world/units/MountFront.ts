import type { FrameState } from '../render/frames/UnitRes';
import { ResBitmap } from '../render/ResBitmap';

/** Its pictures follow those of the whole mount. */
const PICTURES = 8;

/** What of a mount is before its rider, such as its head when it comes towards the viewer. */
export class MountFront extends ResBitmap {
  private readonly frame: FrameState = { a: 0, d: 0, f: 0 };

  override draw({ a, d, f }: FrameState, time: number): boolean {
    const { frame } = this;
    frame.a = a;
    frame.d = d;
    frame.f = f + PICTURES;
    return super.draw(frame, time);
  }
}
