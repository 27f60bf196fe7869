import type { Game } from '#server/Game';
import { bossDeeds } from '#server/rules/Deeds';
import type { Player } from '#server/rules/Player';
import type { TimedEvent } from './TimedEvent';

/** While an event is on, fallen bosses leave one of an item, so many times a day. */
export function leftByBosses(
  { deeds, goods, tries }: Game,
  event: TimedEvent,
  item: string,
  aDay: number,
): void {
  const name = `left:${item}`;
  const bring = (player: Player) => {
    if (!event.run(player) || tries.used(player, name) >= aDay) return;
    tries.use(player, name);
    goods.give(player, [[item, 1]]);
  };
  for (const deed of bossDeeds) deeds.listen(deed, bring);
}
