import type { FrameState } from '../render/frames/UnitRes';
import { ResBitmap } from '../render/ResBitmap';

/** Number of pictures of the whole mount. The pictures of its front part follow them in the same folder. */
const WHOLE_PICTURES = 8;

/** The part of a mount in front of its rider, such as the head when it comes towards the viewer */
export class MountFront extends ResBitmap {
  private readonly frame: FrameState = { a: 0, d: 0, f: 0 };

  override draw({ a, d, f }: FrameState, time: number): boolean {
    const { frame } = this;
    frame.a = a;
    frame.d = d;
    frame.f = f + WHOLE_PICTURES;
    return super.draw(frame, time);
  }
}
