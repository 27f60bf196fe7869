import { guard } from '../faults';
import { type Ease, linear, quadIn, sineOut } from '../time/ease';
import { ticker } from '../time/ticker';
import type { Keys } from './Keys';
import type { Motion } from './Motion';
import type { Part } from './Part';
import type { UIComponent } from './UIComponent';

interface Track {
  part: Part;
  prop: string;
  keys: Keys['keys'];
}

const eases = { linear, in: quadIn, out: sineOut };

/** Plays a motion of a component. It pauses while the component is off the stage. */
export class Transition {
  private readonly tracks: Track[] = [];
  private duration = 0;
  private begin = 0;
  private onEnd: (() => unknown) | undefined;

  constructor(
    readonly motion: Motion,
    owner: UIComponent,
  ) {
    if (!motion.props.auto) return;
    owner.display.on('addedToStage', () => this.play());
    owner.display.on('removedFromStage', () => this.stop());
  }

  /** Plays the motion from the start. A motion in a loop never calls back. */
  play(onEnd?: () => unknown): void {
    this.onEnd = onEnd;
    this.begin = ticker.time;
    ticker.tweens.add(this.advance, this);
    this.show(0);
  }

  /** Stops the motion at its present position, without calling back. */
  stop(): void {
    ticker.tweens.remove(this.advance, this);
  }

  /** Lets a motion change a property of a part. Until the motion plays, the property has the value of the first key. */
  bind(part: Part, prop: string, { keys }: Keys): void {
    this.tracks.push({ part, prop, keys });
    this.duration = Math.max(this.duration, keys.at(-1)?.[0] ?? 0);
    part.setProp(prop, keys[0]?.[1]);
  }

  private advance(): void {
    let seconds = (ticker.time - this.begin) / 1000;
    const isOver = seconds >= this.duration;
    if (isOver && this.motion.props.loop && this.duration > 0) seconds %= this.duration;
    this.show(seconds);
    if (!isOver || this.motion.props.loop) return;
    this.stop();
    if (this.onEnd) guard(this.onEnd, undefined);
  }

  private show(seconds: number): void {
    const ease = eases[this.motion.props.ease ?? 'linear'];
    for (const { part, prop, keys } of this.tracks) {
      part.setProp(prop, valueAt(keys, seconds, ease));
    }
  }
}

function valueAt(keys: Keys['keys'], seconds: number, ease: Ease): number {
  let next = 0;
  while (next < keys.length && keys[next]![0] <= seconds) next++;
  if (next === 0 || next === keys.length) return keys[Math.max(0, next - 1)]![1];
  const [from, start] = keys[next - 1]!;
  const [to, end] = keys[next]!;
  return start + (end - start) * ease((seconds - from) / (to - from));
}
