import { $getSet } from '#framework/core/savedSettings';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import type { CustomsCfg } from '#tables/dungeon/CustomsCfg';

/** Under it the role keeps which chapter has been told last. */
export const LAST_CHAPTER = 'chapter';

/**
 * The stage that began the newest chapter, unless the player has been told of it. The hero also climbs while nobody looks, so
 * that stage may lie behind it.
 */
export function unseenChapter(): CustomsCfg | undefined {
  let stage = $DD.Customs[upperLayers.getNextStage()?.id ?? 0];
  while (stage && !stage.playId) stage = $DD.Customs[stage.id - 1];
  return stage && stage.playId > Number($getSet(LAST_CHAPTER) ?? 0) ? stage : undefined;
}
