import type { Game } from '#server/Game';
import { bossKills } from '#server/rules/ActionCounter';
import type { Player } from '#server/rules/Player';
import type { TimedEvent } from './TimedEvent';

/** Lets bosses drop an item while an event is on, up to a daily limit. */
export function leftByBosses(
  { actionCounter, goods, tries }: Game,
  event: TimedEvent,
  item: string,
  aDay: number,
): void {
  const name = `left:${item}`;
  const bring = (player: Player) => {
    if (!event.findRun(player) || tries.used(player, name) >= aDay) return;
    tries.use(player, name);
    goods.give(player, [[item, 1]]);
  };
  for (const deed of bossKills) actionCounter.listen(deed, bring);
}
