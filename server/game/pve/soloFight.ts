import { Hero } from '#server/fight/Hero';
import type { Instance, InstancePlan } from '#server/rules/Instance';
import type { Maps } from '#server/rules/Maps';

/** Else a weak hero strikes a strong boss for ever. */
const TIME_LIMIT = 5 * 60_000;

/**
 * A map on which one hero fights: it wins when nobody stands against it any more, and loses when it falls or takes too
 * long. Whoever leaves before the end hears nothing more.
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
    fallen: (_, unit) => unit instanceof Hero && end(false),
    ...plan,
  });
  return instance;
}
