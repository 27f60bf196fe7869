import type { Motion } from './Motion';

/** A value that changes while a motion plays. */
export class Keys {
  constructor(
    readonly motion: Motion,
    readonly keys: readonly (readonly [second: number, value: number])[],
  ) {}
}
