export interface Place {
  screen: number;
  /** If it isn't the first. */
  tab?: number;
}

/** Where a button leads. */
export function linkTo({ screen, tab }: Partial<Place>): string {
  if (!screen) return '';
  return tab ? `${screen}:setTab:${tab}` : String(screen);
}
