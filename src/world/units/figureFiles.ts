import { resources } from '#engine/files/resources';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { Animation } from '../render/Animation';

/** Where the pictures of a figure lie, and how it moves. */
export interface Figure {
  folder: string;
  pst: string;
}

/** All that a figure in a fight needs, what it shows first at the head. */
const actions = [Animation.STAND, Animation.WALK, Animation.ATTACK];

/** The sheets of some figures: first how all of them stand, then how they walk and strike. */
export async function sheetsOf(figures: readonly Figure[]): Promise<string[]> {
  const pictures = await Promise.all(
    figures.map(async ({ folder, pst }) => {
      const found = $DD.pst[pst]?.getUnitRes(folder);
      await whenLoaded(`${folder}/d.json`, 'json');
      return found;
    }),
  );
  return actions.flatMap((action) => pictures.flatMap((each) => each?.sheetsOf(action) ?? []));
}

/** Resolves once a file of the game is there, or cannot be had. */
export const whenLoaded = (path: string, type?: string): Promise<unknown> =>
  resources.whenThere(getResUrl(path), type);
