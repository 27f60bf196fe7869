import type { AncientDTO } from '#framework/net/messages.generated';
import { DateUtils } from '#framework/time/DateUtils';
import { $DD } from '#tables/DD';

/** States of an errand. */
export const State = { WAITING: 0, RUNNING: 1, DONE: 2 } as const;

export function dispatchState({ endTime }: AncientDTO): number {
  if (!endTime) return State.WAITING;
  return endTime > DateUtils.serverTime ? State.RUNNING : State.DONE;
}

const qualityOf = ({ ancientId }: AncientDTO): number => $DD.Ancient[ancientId]?.quality ?? 0;

/** Sorts errands: finished ones first, then those under way, and the rarest of each state first. */
export const inBoardOrder = (tasks: readonly AncientDTO[]): AncientDTO[] =>
  [...tasks].sort(
    (one, other) =>
      dispatchState(other) - dispatchState(one) ||
      qualityOf(other) - qualityOf(one) ||
      one.ancientId - other.ancientId,
  );
