import { Keys } from './Keys';

export interface MotionProps {
  /** Whether the motion restarts at its end. */
  loop?: boolean;
  /** Whether the motion plays by itself as long as the component is on the stage. */
  auto?: boolean;
  /** Easing of the values between two keys of the motion. */
  ease?: 'linear' | 'in' | 'out';
}

/**
 * An animation of a component. It changes properties of the component's parts, when code plays it or the component
 * appears.
 */
export class Motion {
  constructor(readonly props: MotionProps) {}

  /** Defines a value by its keys: pairs of a time in seconds and the value at that time. */
  keys(...keys: readonly (readonly [second: number, value: number])[]): Keys {
    return new Keys(this, keys);
  }
}
