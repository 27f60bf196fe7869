import type { UIObject } from '#engine/ui/UIObject';

/** Where the player reads how much money the hero has; what came last lies on top. */
const counters: { item: string; view: UIObject }[] = [];

export function addCounter(item: string | number, view: UIObject): void {
  removeCounter(view);
  counters.push({ item: String(item), view });
}

export function removeCounter(view: UIObject | undefined): void {
  const index = counters.findIndex((counter) => counter.view === view);
  if (index >= 0) counters.splice(index, 1);
}

/** The uppermost on stage. */
export const counterOf = (item: string): UIObject | undefined =>
  counters.findLast((counter) => counter.item === item && counter.view.display.stage)?.view;
