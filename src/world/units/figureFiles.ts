import { resources } from '#engine/files/resources';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { Animation } from '../render/Animation';

/** Folder of a figure's pictures, and key of its animations */
export interface Figure {
  folder: string;
  pst: string;
}

/** Animations that a figure needs in a fight, in the order in which they are shown */
const actions = [Animation.STAND, Animation.WALK, Animation.ATTACK];

/**
 * Returns the paths of the figures' sheets: first those for standing of all figures, then those for walking and
 * attacking.
 */
export async function sheetsOf(figures: readonly Figure[]): Promise<string[]> {
  const pictures = await Promise.all(
    figures.map(async ({ folder, pst }) => {
      const found = $DD.pst[pst]?.getUnitRes(folder);
      await whenLoaded(`${folder}/d.json`, 'json');
      return found;
    }),
  );
  return actions.flatMap((action) =>
    pictures.flatMap((picture) => picture?.sheetsOf(action) ?? []),
  );
}

/** Resolves when a file of the game has loaded, or failed to load. */
export const whenLoaded = (path: string, type?: string): Promise<unknown> =>
  resources.whenThere(getResUrl(path), type);
