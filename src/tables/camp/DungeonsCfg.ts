import type { RankDTO } from '#framework/net/messages.generated';
import { type Column, type ItemCount, int, ints, items, ref, text } from '../columns';
import { record } from '../record';

/** What a try brings, by the least share of the boss's hit points that it has to take. */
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
  /** Other than 0 once the hero has claimed what each member gets. */
  state = 0;
  /** Who has hurt it how much, and who has killed it. */
  ranks: RankDTO[] = [];
  killer = '';
}
