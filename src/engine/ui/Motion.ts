import { Keys } from './Keys';

export interface MotionProps {
  /** Starts over at its end. */
  loop?: boolean;
  /** Plays while the component is on the stage. */
  auto?: boolean;
  /** How each value comes from one key to the next. */
  ease?: 'linear' | 'in' | 'out';
}

/** A course of changes that code plays. */
export class Motion {
  constructor(readonly props: MotionProps) {}

  /** The value at each second named; between them it runs evenly. */
  keys(...keys: readonly (readonly [second: number, value: number])[]): Keys {
    return new Keys(this, keys);
  }
}
