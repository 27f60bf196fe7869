import { mediatorCall, toggle } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import type { TeamPlayerDTO } from '#framework/net/messages.generated';
import type { ItemVO } from '#tables/items/ItemVO';
import { BagProxy } from '#ui/bag/BagProxy';

/**
 * By its id, how a screen is opened that shows nothing of its own or lacks something: tips, results, panels over a fight,
 * what belongs to a camp. Every other screen is simply opened. The walk names the ones that are missing here.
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

/** Shows a screen and hands it its values. */
export function give<Screen>(id: number, fill: (screen: Screen) => void): void {
  toggle(id, 1);
  mediatorCall(id, fill);
}
