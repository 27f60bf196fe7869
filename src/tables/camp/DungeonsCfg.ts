import type { RankDTO } from '#framework/net/messages.generated';
import { type Column, type ItemCount, int, ints, items, ref, text } from '../columns';
import { record } from '../record';

/**
 * Rewards of an attempt at a boss, each with the minimum share of the boss's hit points that the hero has to take away.
 */
const prizes: Column<readonly (readonly [share: number, prize: readonly ItemCount[]])[]> = {
  empty: [],
  target: 'goods',
  ids: (cells) => cells.flatMap(([, prize]) => prize.map(([id]) => id)),
};

export class DungeonsCfg extends record({
  id: int,
  name: text,
  mapId: ref('MapLine'),
  bossId: ref('Monster'),
  icon: text,
  background: text,
  completeEventId: int,
  completeEventConfig: ints,
  itemOrder: items,
  damageRewards: prizes,
  KillRewards: items,
}) {
  curHp = 100;
  maxHp = 100;
  /** Not 0 once the hero has claimed the reward that every member of the camp gets for this boss */
  state = 0;
  /** Ranking of the players by damage to this boss. `killer` has killed it. */
  ranks: RankDTO[] = [];
  killer = '';
}
