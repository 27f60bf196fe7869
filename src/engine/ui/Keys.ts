import type { Motion } from './Motion';

/** Values of a property at certain times of an animation. */
export class Keys {
  constructor(
    readonly motion: Motion,
    readonly keys: readonly (readonly [second: number, value: number])[],
  ) {}
}
