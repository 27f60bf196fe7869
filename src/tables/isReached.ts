import { Core } from '#framework/core/Core';

/** Returns whether the hero has reached a level and a number of breakthroughs. */
export const isReached = (level: number, rebirth: number): boolean =>
  Core.hero!.level >= level && Core.hero!.xiuxianTitle >= rebirth;
