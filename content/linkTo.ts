export interface Place {
  screen: number;
  /** Number of the tab, from 0. Without it, the screen itself chooses a tab. */
  tab?: number;
}

/** Returns the link of a button to a screen. */
export function linkTo({ screen, tab }: Partial<Place>): string {
  if (!screen) return '';
  return tab !== undefined ? `${screen}:setTab:${tab}` : String(screen);
}
