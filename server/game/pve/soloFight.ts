import { Hero } from '#server/fight/Hero';
import type { Instance, InstancePlan } from '#server/rules/Instance';
import type { Maps } from '#server/rules/Maps';

/** Time limit, because a weak hero might never kill a strong boss. */
const TIME_LIMIT = 5 * 60_000;

/**
 * Opens a fight of a single hero. It wins when no enemy is left, and loses when it dies or the time is up. If the
 * player leaves early, no callback is called.
 */
export function openSoloFight(
  maps: Maps,
  mapId: number,
  finish: (isWin: boolean) => void,
  plan: InstancePlan = {},
): Instance {
  const end = (isWin: boolean) => {
    instance.end();
    finish(isWin);
  };
  const instance = maps.open(mapId, {
    timeLimit: TIME_LIMIT,
    timeOut: () => end(false),
    cleared: () => end(true),
    died: (_, unit) => unit instanceof Hero && end(false),
    ...plan,
  });
  return instance;
}
