import { $getSet } from '#framework/core/savedSettings';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import type { CustomsCfg } from '#tables/dungeon/CustomsCfg';

/** Setting that stores the last chapter whose story the player has seen */
export const LAST_CHAPTER = 'chapter';

/**
 * Returns the first stage of the newest chapter, or undefined if the player has seen its story. The hero also advances
 * while the player is offline, so it may have passed that stage already.
 */
export function unseenChapter(): CustomsCfg | undefined {
  let stage = $DD.Customs[upperLayers.getNextStage()?.id ?? 0];
  while (stage && !stage.playId) stage = $DD.Customs[stage.id - 1];
  return stage && stage.playId > Number($getSet(LAST_CHAPTER) ?? 0) ? stage : undefined;
}
