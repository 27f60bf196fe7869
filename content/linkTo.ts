export interface Place {
  screen: number;
  /** Number of the tab, unless it is the first. */
  tab?: number;
}

/** Returns the link of a button to a screen. */
export function linkTo({ screen, tab }: Partial<Place>): string {
  if (!screen) return '';
  return tab ? `${screen}:setTab:${tab}` : String(screen);
}
