import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { once } from '#framework/core/Facade';
import { $getSet } from '#framework/core/savedSettings';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import { ChapterTransition, LAST_CHAPTER } from './ChapterTransition';

/**
 * Whoever closed the page or lost the line between the last win of a chapter and the way home has not seen how the next one
 * begins. The settings come with each login.
 */
export function tellMissedChapter(): void {
  if (singleton(ChapterTransition).isTelling) return;
  const stage = $DD.Customs[upperLayers.getNextStage()?.id ?? 0];
  if (!stage || stage.playId <= Number($getSet(LAST_CHAPTER) ?? 0)) return;
  const tell = () => singleton(ChapterTransition).showChapter(stage);
  if (Core.currentMap) tell();
  else once(Events.MAP_ENTERED, tell);
}
