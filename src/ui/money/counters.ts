import type { UIObject } from '#engine/ui/UIObject';

/** Visible counters of the hero's currencies. The latest one is on top. */
const counters: { item: string; view: UIObject }[] = [];

export function addCounter(item: string | number, view: UIObject): void {
  removeCounter(view);
  counters.push({ item: String(item), view });
}

export function removeCounter(view: UIObject | undefined): void {
  const index = counters.findIndex((counter) => counter.view === view);
  if (index >= 0) counters.splice(index, 1);
}

/** Returns the uppermost visible counter of a currency. */
export const counterOf = (item: string): UIObject | undefined =>
  counters.findLast((counter) => counter.item === item && counter.view.display.stage)?.view;
