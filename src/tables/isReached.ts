import { Core } from '#framework/core/Core';

/** Whether the hero has come far enough. */
export const isReached = (level: number, rebirth: number): boolean =>
  Core.hero!.level >= level && Core.hero!.xiuxianTitle >= rebirth;
