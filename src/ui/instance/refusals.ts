import { Core } from '#framework/core/Core';
import { isReached } from '#tables/isReached';

/** Codes with which the server refuses a fight. */
export const Refusal = { NO_TRIES: 2611, LEVEL: 1000, REBIRTH: 1031, VIP_LEVEL: 1010 } as const;

/**
 * Returns the code of the requirement that the hero does not meet, its level or its breakthroughs; undefined if it
 * meets both.
 */
export function findMissingRequirement(level: number, rebirth: number): number | undefined {
  if (Core.hero!.level < level) return Refusal.LEVEL;
  return isReached(level, rebirth) ? undefined : Refusal.REBIRTH;
}
