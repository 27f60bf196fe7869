import { Core } from '#framework/core/Core';
import { isReached } from '#tables/isReached';

/** Why the hero may not go into a fight: the codes that the server would answer with. */
export const Refusal = { NO_TRIES: 2611, LEVEL: 1000, REBIRTH: 1031, VIP_LEVEL: 1010 } as const;

/** What the hero still lacks, if anything. */
export function findMissingRequirement(level: number, rebirth: number): number | undefined {
  if (Core.hero!.level < level) return Refusal.LEVEL;
  return isReached(level, rebirth) ? undefined : Refusal.REBIRTH;
}
