import { mediatorCall, toggle } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import type { TeamPlayerDTO } from '#framework/net/messages.generated';
import type { ItemVO } from '#tables/items/ItemVO';
import { BagProxy } from '#ui/bag/BagProxy';

/**
 * Functions that open screens which need data or a certain state, by id: tips, results, panels of fights, parts of a
 * camp. All other screens are opened directly. The check reports missing ones.
 */
export type Values = Partial<Record<number, () => unknown>>;

export const owned = (): ItemVO[] => [...singleton(BagProxy).allItems.values()];
export const firstOf = <Row>(table: Partial<Record<string, Row>>): Row => Object.values(table)[0]!;

export const party: TeamPlayerDTO[] = ['云起', '卫碧落', '风观澜'].map((name, id) => ({
  id,
  name,
  job: '1',
  gender: id % 2,
  level: 60,
  camp: '1',
  zhanli: 120_000,
  isRobot: id > 0,
}));

/** Opens a screen and passes its data to it. */
export function give<Screen>(id: number, fill: (screen: Screen) => void): void {
  toggle(id, 1);
  mediatorCall(id, fill);
}
